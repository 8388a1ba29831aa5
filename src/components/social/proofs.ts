import { messageOf } from '#/common/utils/errors';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { GoogleFailure } from '#/platform/google/types';
import { wechat } from '#/platform/wechat';
import { socialKits } from '#/services/session/socialKits';

// Proof of who somebody is, from the services where he has an account. What goes wrong is said in the screen's words.

const TIME = 5000;

/** Does what needs WeChat on the device. */
export async function withWechat(texts: { notInstalled: string; trouble: string }, work: () => unknown) {
  try {
    if (await wechat.isInstalled()) await work();
    else ToastHelper.danger({ text: texts.notInstalled, duration: TIME });
  } catch (error) {
    ToastHelper.danger(texts.trouble + messageOf(error));
  }
}

export async function askFacebook(
  texts: { cancelled: string; somethingWrong: string },
  onFailure?: (message: string) => void,
): Promise<string | undefined> {
  try {
    const { isCancelled, token } = await socialKits.facebookToken();
    if (token) return token;
    if (!isCancelled) throw new Error(texts.somethingWrong);
    ToastHelper.danger(texts.cancelled);
  } catch (error) {
    const message = messageOf(error);
    onFailure?.(message);
    ToastHelper.danger({ text: message, duration: TIME });
  }
  return undefined;
}

const googleTexts = {
  cancelled: 'cancelGoogle',
  inProgress: 'linkGoogleInProgres',
  noPlayServices: 'googlePlayServiceError',
} as const satisfies Partial<Record<GoogleFailure['code'], string>>;
type GoogleTexts = typeof googleTexts;

export async function askGoogle(
  t: (key: GoogleTexts[keyof GoogleTexts] | 'somethingWrong') => string,
): Promise<string | null | undefined> {
  try {
    return await socialKits.googleToken();
  } catch (error) {
    // The kit may fail without an error.
    const code = (error as Partial<GoogleFailure> | undefined)?.code ?? '';
    const text = Object.hasOwn(googleTexts, code) && googleTexts[code as keyof GoogleTexts];
    ToastHelper.danger(text ? t(text) : t('somethingWrong') + (error ? messageOf(error) : ''));
    return undefined;
  }
}

import { messageOf } from '#/common/utils/errors';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { GoogleFailure } from '#/platform/google/types';
import { socialKits } from '#/services/session/socialKits';

const texts: Record<string, string> = {
  cancelled: 'cancelGoogle',
  inProgress: 'linkGoogleInProgres',
  noPlayServices: 'googlePlayServiceError',
} satisfies Partial<Record<GoogleFailure['code'], string>>;

/** Asks Google for proof of who its user is. What goes wrong is said in the screen's words. */
export async function askGoogle(t: (key: string) => string): Promise<string | null | undefined> {
  try {
    return await socialKits.googleToken();
  } catch (error) {
    // The kit may fail without an error.
    const text = texts[(error as Partial<GoogleFailure> | undefined)?.code ?? ''];
    ToastHelper.danger(text ? t(text) : t('somethingWrong') + (error ? messageOf(error) : ''));
    return undefined;
  }
}

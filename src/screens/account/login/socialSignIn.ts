import { messageOf } from '#/common/utils/errors';
import type { BoundActions } from '#/components/base/screenProps';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { GoogleFailure } from '#/platform/google/types';
import { wechat } from '#/platform/wechat';
import { socialKits } from '#/services/session/socialKits';
import type { Translation } from '#/translations/keys';
import type { loginScreen } from './reducer';

/** What the kits' answers are handed to. */
export type SocialSignIn = BoundActions<(typeof loginScreen)['Actions']> &
  Translation<'screens.account.login'>;

export async function signInWithWechat({ t, wechatLoginAsync }: SocialSignIn) {
  try {
    if (!(await wechat.isInstalled())) {
      ToastHelper.danger({ text: t('wechatNotInstalled'), duration: 5000 });
      return;
    }
    const code = await socialKits.wechatCode();
    if (code) wechatLoginAsync({ code });
  } catch (error) {
    ToastHelper.danger(t('wechat') + messageOf(error));
  }
}

export async function signInWithFacebook({ t, fbLoginAsync, fbLoginFailure }: SocialSignIn) {
  try {
    const { isCancelled, token } = await socialKits.facebookToken();
    if (isCancelled) {
      ToastHelper.danger(t('cancelFacebook'));
      return;
    }
    if (!token) throw new Error(t('somethingWrong'));
    fbLoginAsync({ token });
  } catch (error) {
    const message = messageOf(error);
    fbLoginFailure({ code: -1, message });
    ToastHelper.danger({ text: message, duration: 5000 });
  }
}

const googleTexts: Record<string, string> = {
  cancelled: 'cancelGoogle',
  inProgress: 'linkGoogleInProgres',
  noPlayServices: 'googlePlayServiceError',
} satisfies Partial<Record<GoogleFailure['code'], string>>;

export async function signInWithGoogle({ t, googleLoginAsync }: SocialSignIn) {
  try {
    const token = await socialKits.googleToken();
    if (token) googleLoginAsync({ token });
  } catch (error) {
    const text = googleTexts[(error as Partial<GoogleFailure>).code ?? ''];
    ToastHelper.danger(text ? t(text) : t('somethingWrong') + messageOf(error));
  }
}

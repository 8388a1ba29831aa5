import type { TFunction } from 'i18next';

import { AppConfig } from '#/common/AppConfig';
import { messageOf } from '#/common/utils/errors';
import type { BoundActions } from '#/components/base/screenProps';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { facebook } from '#/platform/facebook';
import { google } from '#/platform/google';
import type { GoogleFailure } from '#/platform/google.types';
import { wechat } from '#/platform/wechat';
import type { Actions } from './reducer';

/** What the kits' answers are handed to. */
export type SocialSignIn = BoundActions<typeof Actions> & { t: TFunction };

export async function signInWithWechat({ t, wechatLoginAsync }: SocialSignIn) {
  try {
    if (!(await wechat.isInstalled())) {
      ToastHelper.danger({ text: t('wechatNotInstalled'), duration: 5000 });
      return;
    }
    const asked = AppConfig.IOS_APP_ID;
    const { errCode, code, state } = await wechat.authorize('snsapi_userinfo', asked);
    // An answer with another state belongs to a request of somebody else, who would be signed in here.
    if (errCode === 0 && code && (!state || state === asked)) wechatLoginAsync(code);
  } catch (error) {
    ToastHelper.danger(t('wechat') + messageOf(error));
  }
}

export async function signInWithFacebook({ t, fbLoginAsync, fbLoginFailure }: SocialSignIn) {
  try {
    const { isCancelled } = await facebook.logIn(['public_profile']);
    if (isCancelled) {
      ToastHelper.danger(t('cancelFacebook'));
      return;
    }
    const token = await facebook.accessToken();
    if (!token) throw new Error(t('somethingWrong'));
    fbLoginAsync(token);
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
    await google.checkPlayServices();
    const { idToken } = await google.signIn();
    if (idToken) googleLoginAsync(idToken);
  } catch (error) {
    const text = googleTexts[(error as Partial<GoogleFailure>).code ?? ''];
    ToastHelper.danger(text ? t(text) : t('somethingWrong') + messageOf(error));
  }
}

import { messageOf } from '#/common/utils/errors';
import type { BoundActions } from '#/components/base/screenProps';
import { askGoogle } from '#/components/form/askGoogle';
import { ToastHelper } from '#/components/ui/ToastHelper';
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

export async function signInWithGoogle({ t, googleLoginAsync }: SocialSignIn) {
  const token = await askGoogle(t);
  if (token) googleLoginAsync({ token });
}

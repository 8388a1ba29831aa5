import type { BoundActions } from '#/components/base/screenProps';
import { askFacebook, askGoogle, withWechat } from '#/components/social/proofs';
import { socialKits } from '#/services/session/socialKits';
import type { Translation } from '#/translations/keys';
import type { loginScreen } from './reducer';

/** What the kits' answers are handed to. */
export type SocialSignIn = BoundActions<(typeof loginScreen)['Actions']> &
  Translation<'screens.account.login'>;

export const signInWithWechat = ({ t, wechatLoginAsync }: SocialSignIn) =>
  withWechat({ notInstalled: t('wechatNotInstalled'), trouble: t('wechat') }, async () => {
    const code = await socialKits.wechatCode();
    if (code) wechatLoginAsync({ code });
  });

export async function signInWithFacebook({ t, fbLoginAsync, fbLoginFailure }: SocialSignIn) {
  const texts = { cancelled: t('cancelFacebook'), somethingWrong: t('somethingWrong') };
  const token = await askFacebook(texts, (message) => fbLoginFailure({ code: -1, message }));
  if (token) fbLoginAsync({ token });
}

export async function signInWithGoogle({ t, googleLoginAsync }: SocialSignIn) {
  const token = await askGoogle(t);
  if (token) googleLoginAsync({ token });
}

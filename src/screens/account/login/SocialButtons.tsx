import type { ScreenProps } from '#/components/base/screenProps';
import { type Platform, SocialRow } from '../common/SocialRow';
import type { Actions } from './reducer';
import { type SocialSignIn, signInWithFacebook, signInWithGoogle, signInWithWechat } from './socialSignIn';

const ways: Record<Platform, (props: SocialSignIn) => void> = {
  WeChat: signInWithWechat,
  Facebook: signInWithFacebook,
  Google: signInWithGoogle,
};

/** The ways in with an account of another service. */
export const SocialButtons = (props: SocialSignIn & Pick<ScreenProps<object, typeof Actions>, 't'>) => (
  <SocialRow or={props.t('or')} onPress={(platform) => ways[platform](props)} />
);

import { type Platform, SocialRow } from '../common/SocialRow';
import { type SocialSignIn, signInWithFacebook, signInWithGoogle, signInWithWechat } from './socialSignIn';

const ways: Record<Platform, (props: SocialSignIn) => void> = {
  WeChat: signInWithWechat,
  Facebook: signInWithFacebook,
  Google: signInWithGoogle,
};

/** The ways in with an account of another service. */
export const SocialButtons = (props: SocialSignIn) => (
  <SocialRow or={props.t('or')} onPress={(platform) => ways[platform](props)} />
);

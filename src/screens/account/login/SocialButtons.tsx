import { useWayOut } from '#/components/social/useWayOut';
import type { SocialPlatform } from '#/images/SocialLogo';
import { SocialRow } from '../common/SocialRow';
import { type SocialSignIn, signInWithFacebook, signInWithGoogle, signInWithWechat } from './socialSignIn';

const ways: Record<SocialPlatform, (props: SocialSignIn) => Promise<void>> = {
  WeChat: signInWithWechat,
  Facebook: signInWithFacebook,
  Google: signInWithGoogle,
};

/** The ways in with an account of another service. */
export function SocialButtons(props: SocialSignIn) {
  const leave = useWayOut();
  return <SocialRow or={props.t('or')} onPress={(platform) => leave(() => ways[platform](props))} />;
}

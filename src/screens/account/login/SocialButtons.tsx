import { useCallback, useEffect, useRef } from 'react';

import { appLife } from '#/platform/appLife';
import { type Platform, SocialRow } from '../common/SocialRow';
import { type SocialSignIn, signInWithFacebook, signInWithGoogle, signInWithWechat } from './socialSignIn';

const ways: Record<Platform, (props: SocialSignIn) => Promise<void>> = {
  WeChat: signInWithWechat,
  Facebook: signInWithFacebook,
  Google: signInWithGoogle,
};

/** The ways in with an account of another service. A second tap opens no second one. */
export function SocialButtons(props: SocialSignIn) {
  const isAway = useRef(false);
  const setAway = useCallback((away: boolean) => {
    isAway.current = away;
  }, []);
  // Who comes back by the phone's own ways leaves the other app's question open for ever.
  useEffect(() => appLife.onChange((state) => setAway(state !== 'active')), [setAway]);
  const leave = (platform: Platform) => {
    if (isAway.current) return;
    setAway(true);
    void ways[platform](props).finally(() => setAway(false));
  };
  return <SocialRow or={props.t('or')} onPress={leave} />;
}

import { appLife } from '#/platform/appLife';
import { network } from '#/platform/network';
import { StoreManager } from '../StoreManager';
import { SessionActions } from './actions';

/** Android may hold the network back a moment from an app that comes to the front, and doesn't tell when it is there. */
const SETTLING_TIME = 1000;

/** Keeps the session's `isConnected` up to date. Gives the operation that ends it. */
export function watchConnection(): () => void {
  let latest: boolean | undefined;
  let secondLook: ReturnType<typeof setTimeout> | undefined;
  /** Phones also tell when the signal gets weaker. That is no news to a start that got no answer on this network. */
  const hear = (connected: boolean) => {
    if (connected === latest) return;
    latest = connected;
    StoreManager.getStore().dispatch(SessionActions.connectionChanged(connected));
  };
  const ask = () => {
    const before = latest;
    network.isConnected().then(
      (connected) => {
        if (latest === before) hear(connected);
      },
      () => {}, // unknown counts as connected
    );
  };
  const stops = [
    network.onChange(hear),
    // An app that rests may be cut off from the network, and isn't told when it gets it back.
    appLife.onChange((state) => {
      clearTimeout(secondLook);
      if (state !== 'active') return;
      ask();
      secondLook = setTimeout(ask, SETTLING_TIME);
    }),
    () => clearTimeout(secondLook),
  ];
  ask();
  return () => {
    for (const stop of stops) stop();
  };
}

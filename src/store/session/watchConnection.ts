import { network } from '#/platform/network';
import { StoreManager } from '../StoreManager';
import { SessionActions } from './actions';

/** Keeps the session's `isConnected` up to date. Gives the operation that ends it. */
export function watchConnection(): () => void {
  let hasChanged = false;
  const tell = (connected: boolean) =>
    StoreManager.getStore().dispatch(SessionActions.connectionChanged(connected));
  const stop = network.onChange((connected) => {
    hasChanged = true;
    tell(connected);
  });
  network.isConnected().then(
    (connected) => {
      if (!hasChanged) tell(connected);
    },
    () => {}, // unknown counts as connected
  );
  return stop;
}

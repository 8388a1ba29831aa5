import { StoreManager } from './StoreManager';

/** Does something as soon as the state of the app allows it. Gives the operation that calls it off. */
export function asSoonAs(isSo: () => boolean, work: () => void): () => void {
  if (isSo()) {
    work();
    return () => {};
  }
  const stop = StoreManager.getStore().subscribe(() => {
    if (!isSo()) return;
    stop();
    work();
  });
  return stop;
}

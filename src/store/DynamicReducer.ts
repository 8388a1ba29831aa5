import type { Reducer } from 'redux';

import { screenReducers } from './screenReducers';

/** A screen's reducer. Its slice exists from the screen's first instance to its last. */
export class DynamicReducer<S = unknown> {
  private static readonly live = new Set<DynamicReducer>();

  /** Forgets every open screen: one that failed in its first drawing never tells that it is gone. */
  static dropAll() {
    for (const reducer of DynamicReducer.live) {
      reducer.unsubscribeCount = 1;
      reducer.unregister();
    }
  }

  private unsubscribeCount = 0;

  constructor(
    readonly key: string,
    // biome-ignore lint/suspicious/noExplicitAny: each reducer knows the shape of its own actions
    readonly reducer: Reducer<S, any>,
  ) {}

  /** A new screen is built before the old one goes, so the living instances are counted. */
  register() {
    if (this.unsubscribeCount === 0) {
      screenReducers.register(this.key, this.reducer as Reducer);
      DynamicReducer.live.add(this as DynamicReducer);
    }
    this.unsubscribeCount += 1;
  }

  unregister() {
    if (this.unsubscribeCount === 0) return;
    this.unsubscribeCount -= 1;
    if (this.unsubscribeCount === 0) {
      screenReducers.deregisterByKey(this.key);
      DynamicReducer.live.delete(this as DynamicReducer);
    }
  }
}

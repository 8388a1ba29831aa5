import type { Reducer } from 'redux';

import { screenReducers } from './screenReducers';

/** A screen's reducer. Its slice exists from the screen's first instance to its last. */
export class DynamicReducer<S = unknown> {
  private static readonly live = new Set<DynamicReducer>();

  /** Forgets every open screen: one that failed in its first drawing never tells that it is gone. */
  static dropAll() {
    for (const reducer of DynamicReducer.live) {
      reducer.count = 0;
      reducer.forget();
    }
  }

  /** Forgets the screens that were built and won't be shown. */
  static dropUnseen() {
    for (const reducer of DynamicReducer.live) reducer.forget();
  }

  private count = 0;
  /** A screen that is built may be built anew, or dropped, before it is shown: it doesn't count yet. */
  private isAwaited = false;

  constructor(
    readonly key: string,
    // biome-ignore lint/suspicious/noExplicitAny: each reducer knows the shape of its own actions
    readonly reducer: Reducer<S, any>,
  ) {}

  /** For a screen that is being built: the slice is there, and waits for `register`. */
  prepare() {
    if (!DynamicReducer.live.has(this as DynamicReducer)) {
      screenReducers.register(this.key, this.reducer as Reducer);
      DynamicReducer.live.add(this as DynamicReducer);
    }
    this.isAwaited = true;
  }

  /** A new screen is shown before or after the old one goes, so the living instances are counted. */
  register() {
    this.prepare();
    this.isAwaited = false;
    this.count += 1;
  }

  unregister() {
    if (this.count === 0) return;
    this.count -= 1;
    if (!this.isAwaited) this.forget();
  }

  private forget() {
    this.isAwaited = false;
    if (this.count > 0) return;
    screenReducers.deregisterByKey(this.key);
    DynamicReducer.live.delete(this as DynamicReducer);
  }
}

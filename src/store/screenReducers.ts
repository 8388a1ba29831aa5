import type { Reducer, UnknownAction } from 'redux';

export type ScreensState = Record<string, unknown>;

const reducers = new Map<string, Reducer>();
let slices = (): ScreensState => ({});

/** The reducers of the screens that are open now. Their slices stand side by side in the store's `screens`. */
export const screenReducers = {
  /** The store tells where its slice is found. */
  attach(getSlices: () => ScreensState) {
    slices = getSlices;
  },
  /** Adds the slice at once and tells no one, so that a screen may call it while it is being built. */
  register(key: string, reducer: Reducer) {
    reducers.set(key, reducer);
    slices()[key] = reducer(undefined, { type: '@@screens/register' });
  },
  deregisterByKey(key: string) {
    reducers.delete(key);
    delete slices()[key];
  },
  reducer(state: ScreensState = {}, action: UnknownAction): ScreensState {
    let next = state;
    for (const [key, reduce] of reducers) {
      const slice = reduce(state[key], action);
      if (slice !== state[key]) next = { ...next, [key]: slice };
    }
    return next;
  },
};

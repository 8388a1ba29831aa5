import type { Reducer, UnknownAction } from 'redux';

// biome-ignore lint/suspicious/noExplicitAny: each handler knows the shape of its own action
export type Handlers<S> = Record<string, (state: S, action: any) => S>;

/** A reducer as a table of handlers by action type. It starts from a copy: some code writes into a live slice. */
export const createReducer =
  <S>(initial: S, handlers: Handlers<S>): Reducer<S, UnknownAction> =>
  (state = structuredClone(initial), action) =>
    Object.hasOwn(handlers, action.type) ? (handlers[action.type]?.(state, action) ?? state) : state;

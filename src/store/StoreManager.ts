import {
  applyMiddleware,
  legacy_createStore as createStore,
  type Middleware,
  type Reducer,
  type UnknownAction,
} from 'redux';
import { thunk } from 'redux-thunk';

import { navigationReducer } from '#/navigation/router';
import { screenReducers } from './screenReducers';
import { reducer as session } from './session/reducer';
import type { AppDispatch, AppStore, RootState, ServiceSlices } from './types';

/** What the services add to the store, which knows none of them. */
type Additions = {
  slices: { [Name in keyof ServiceSlices]: Reducer<ServiceSlices[Name], UnknownAction> };
  /** For what must happen between a reducer and the end of `dispatch`, such as saving. */
  middlewares: Middleware<AppDispatch, RootState, AppDispatch>[];
};

let additions: Additions | undefined;

/** All slices after an action; the same record when nothing has changed, so that nobody is drawn again. */
function rootReducer(state: Record<string, unknown> = {}, action: UnknownAction) {
  const next: Record<string, unknown> = { ...navigationReducer(state, action) };
  const slices = { session, screens: screenReducers.reducer, ...additions?.slices };
  for (const [name, reduce] of Object.entries(slices as Record<string, Reducer>))
    next[name] = reduce(state[name], action);
  return Object.keys(next).some((name) => next[name] !== state[name]) ? next : state;
}

/** The owner of the one store, which is built when it is first asked for. */
export const StoreManager = {
  store: undefined as AppStore | undefined,

  /** Takes what the services add, before the store is built. */
  equip(given: Additions) {
    additions = given;
  },

  getStore(): AppStore {
    StoreManager.store ??= StoreManager._createStore();
    return StoreManager.store;
  },

  _createStore(): AppStore {
    const store = StoreManager._configureStore(rootReducer as unknown as Reducer<RootState, UnknownAction>);
    screenReducers.attach(() => store.getState().screens);
    return store;
  },

  _configureStore: (reducer: Reducer<RootState, UnknownAction>): AppStore =>
    createStore(
      reducer,
      undefined,
      applyMiddleware<AppDispatch, RootState>(thunk, ...(additions?.middlewares ?? [])),
    ),
};

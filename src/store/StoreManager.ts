import { applyMiddleware, legacy_createStore as createStore, type Reducer, type UnknownAction } from 'redux';
import { thunk } from 'redux-thunk';

import { navigationReducer } from '#/navigation/router';
import { offlineStorageMiddleware } from './offlineStorage/offlineStorageMiddleware';
import { reducer as offlineStorage } from './offlineStorage/reducer';
import { ScreenConfigMiddleware } from './ScreenConfigMiddleware';
import { screenReducers } from './screenReducers';
import { reducer as session } from './session/reducer';
import { sessionMiddleware } from './session/sessionMiddleware';
import type { AppDispatch, AppStore, RootState } from './types';

/** All slices after an action; the same record when nothing has changed, so that nobody is drawn again. */
function rootReducer(state: Partial<RootState> = {}, action: UnknownAction): RootState {
  const next: RootState = {
    ...navigationReducer(state, action),
    session: session(state.session, action),
    screens: screenReducers.reducer(state.screens, action),
    offlineStorage: offlineStorage(state.offlineStorage, action),
  };
  const changed = (Object.keys(next) as (keyof RootState)[]).some((slice) => next[slice] !== state[slice]);
  return changed ? next : (state as RootState);
}

/** The owner of the one store, which is built when it is first asked for. */
export const StoreManager = {
  store: undefined as AppStore | undefined,

  getStore(): AppStore {
    StoreManager.store ??= StoreManager._createStore();
    return StoreManager.store;
  },

  _createStore(): AppStore {
    const store = StoreManager._configureStore(rootReducer as Reducer<RootState, UnknownAction>);
    screenReducers.attach(() => store.getState().screens);
    return store;
  },

  /** What must happen between a reducer and the end of `dispatch` (saving, say) sits in the middlewares. */
  _configureStore: (reducer: Reducer<RootState, UnknownAction>): AppStore =>
    createStore(
      reducer,
      undefined,
      applyMiddleware<AppDispatch, RootState>(
        thunk,
        ScreenConfigMiddleware,
        sessionMiddleware,
        offlineStorageMiddleware,
      ),
    ),
};

import type { Store, UnknownAction } from 'redux';
import type { ThunkAction, ThunkDispatch } from 'redux-thunk';

import type { NavigationState } from '#/navigation/router';
import type { OfflineStorageState } from './offlineStorage/types';
import type { ScreensState } from './screenReducers';
import type { SessionState } from './session/types';

export type RootState = NavigationState & {
  session: SessionState;
  screens: ScreensState;
  offlineStorage: OfflineStorageState;
};
export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>;
export type AppThunk<R = void> = ThunkAction<R, RootState, undefined, UnknownAction>;
export type AppStore = Store<RootState, UnknownAction> & { dispatch: AppDispatch };

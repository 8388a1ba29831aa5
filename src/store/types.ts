import type { Store, UnknownAction } from 'redux';
import type { ThunkAction, ThunkDispatch } from 'redux-thunk';

import type { NavigationState } from '#/navigation/router';
import type { ScreensState } from './screenReducers';
import type { SessionState } from './session/types';

/** The slices of the services. Each service declares its own, beside the slice's type. */
// biome-ignore lint/suspicious/noEmptyInterface: filled by the services
export interface ServiceSlices {}

export type RootState = NavigationState & ServiceSlices & { session: SessionState; screens: ScreensState };
export type AppDispatch = ThunkDispatch<RootState, undefined, UnknownAction>;
export type AppThunk<R = void> = ThunkAction<R, RootState, undefined, UnknownAction>;
export type AppStore = Store<RootState, UnknownAction> & { dispatch: AppDispatch };

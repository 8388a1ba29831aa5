import type { WithTranslation } from 'react-i18next';

import type { Navigation } from '#/navigation/NavigationService';
import type { StepState } from '#/store/AsyncActionReducers';
import type { AppThunk } from '#/store/types';

/** A screen's actions as its properties: calling one dispatches it. */
export type BoundActions<A> = {
  [K in keyof A]: A[K] extends (...fields: infer F) => AppThunk<infer R> ? (...fields: F) => R : A[K];
};

/** What `connectScreen` gives a screen with the slice `S` and the actions `A`. */
export type ScreenProps<S extends StepState = StepState, A = unknown> = WithTranslation &
  BoundActions<A> & {
    localState: S;
    userId: string | null;
    navigation: Navigation;
  };

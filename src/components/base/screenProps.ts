import type { Navigation } from '#/navigation/NavigationService';
import type { StepState } from '#/store/AsyncActionReducers';
import type { DynamicReducer } from '#/store/DynamicReducer';
import type { AppThunk } from '#/store/types';
import type { Translation } from '#/translations/keys';

/** A screen's actions as its properties: calling one dispatches it. */
export type BoundActions<A> = {
  [K in keyof A]: A[K] extends (...fields: infer F) => AppThunk<infer R> ? (...fields: F) => R : A[K];
};

/** What `connectScreen` gives a screen with the slice `S`, the actions `A`, the route `Name` and the texts of `Table`. */
export type ScreenProps<
  S extends StepState = StepState,
  A = unknown,
  Name extends string = string,
  Table = Name,
> = Translation<Table> &
  BoundActions<A> & {
    localState: S;
    userId: string | null;
    navigation: Navigation;
    routeName: Name;
    // biome-ignore lint/suspicious/noExplicitAny: a screen's slice is its own matter
    slice: DynamicReducer<any>;
  };

/** The properties of a screen that `defineScreen` has described. */
export type PropsOf<
  D extends { routeName: string; namespace?: string; INITIAL_STATE: StepState; Actions: unknown },
> = ScreenProps<
  D['INITIAL_STATE'],
  D['Actions'],
  D['routeName'],
  D extends { namespace: infer Table } ? Table : D['routeName']
>;

import type { Component, ComponentType, Ref } from 'react';
import { connect } from 'react-redux';

import type { StepState } from '#/store/AsyncActionReducers';
import type { DynamicReducer } from '#/store/DynamicReducer';
import type { RootState } from '#/store/types';
import { translated } from '#/translations/translated';
import type { ScreenProps } from './screenProps';

/** What `defineScreen` returns. */
type Definition<S, A, Name> = {
  routeName?: Name;
  /** The table of the screen's texts, where it isn't named like the route. */
  namespace?: string;
  reducer: DynamicReducer<S>;
  INITIAL_STATE: S;
  Actions: A;
};

/**
 * Binds a screen to its slice, its actions and its texts; `mapState` gives it more of the store. From outside it takes
 * `navigation` and whatever properties of its own the class names. A `ref` reaches the class itself.
 */
export function connectScreen<
  S extends StepState,
  A extends object,
  P extends ScreenProps<S>,
  C extends Component<P>,
  M extends object = object,
>(
  View: new (props: P) => C,
  definition: Definition<S, A, P['routeName']>,
  mapState?: (state: RootState) => M,
) {
  const { reducer, INITIAL_STATE, Actions, routeName = reducer.key, namespace = routeName } = definition;
  const bind = connect(
    (state: RootState) => ({
      localState: state.screens[reducer.key] ?? INITIAL_STATE,
      userId: state.session.userId,
      routeName,
      slice: reducer,
      ...mapState?.(state),
    }),
    Actions as never,
    null,
    { forwardRef: true },
  );
  type Given = Exclude<keyof ScreenProps, 'navigation'> | keyof A | keyof M;
  const Screen = bind(translated(namespace, View as never) as never) as unknown as ComponentType<
    Omit<P, Given> & { ref?: Ref<C> }
  >;
  // The table of routes takes a screen under its own name only.
  return Object.assign(Screen, { routeName: routeName as P['routeName'] });
}

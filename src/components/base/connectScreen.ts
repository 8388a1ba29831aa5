import type { Component, ComponentType, Ref } from 'react';
import { connect } from 'react-redux';

import type { Navigation } from '#/navigation/NavigationService';
import type { StepState } from '#/store/AsyncActionReducers';
import type { DynamicReducer } from '#/store/DynamicReducer';
import type { RootState } from '#/store/types';
import { translated } from '#/translations/translated';
import type { ScreenProps } from './screenProps';

/** What a screen's reducer module offers. */
type ScreenModule<S, A> = { reducer: DynamicReducer<S>; INITIAL_STATE: S; Actions: A };

type Options = {
  /** Further properties from the store. */
  mapState?: (state: RootState) => Record<string, unknown>;
  /** The table of the screen's texts, where it isn't named like the slice. */
  namespace?: string;
};

/** Binds a screen to its slice, its actions and its texts. A `ref` reaches the class itself. */
export function connectScreen<
  S extends StepState,
  A extends object,
  P extends ScreenProps<S>,
  C extends Component<P>,
>(
  View: new (props: P) => C,
  { reducer, INITIAL_STATE, Actions }: ScreenModule<S, A>,
  { mapState, namespace = reducer.key }: Options = {},
) {
  const bind = connect(
    (state: RootState) => ({
      localState: state.screens[reducer.key] ?? INITIAL_STATE,
      userId: state.session.userId,
      ...mapState?.(state),
    }),
    Actions as never,
    null,
    { forwardRef: true },
  );
  return bind(translated(namespace, View as never) as never) as unknown as ComponentType<{
    navigation: Navigation;
    ref?: Ref<C>;
  }>;
}

import { Component } from 'react';
import { connect } from 'react-redux';

import { backKey } from '#/platform/backKey';
import { bootSplash } from '#/platform/bootSplash';
import { StackView } from '#/platform/stackView';
import { StoreManager } from '#/store/StoreManager';
import type { RootState } from '#/store/types';
import { back, type NavState } from './router';
import { screenOf } from './routes';
import { onBackOf, Scene } from './Scene';

const goBack = (key?: string) => void StoreManager.getStore().dispatch(back(key));

/** Draws the stack of open screens. */
class Stack extends Component<{ appNav: NavState }> {
  private stopListening = () => {};

  override componentDidMount() {
    bootSplash.hide();
    // Once, at the start: dialogs listen later and are asked first.
    this.stopListening = backKey.onPress(() => {
      const { routes, index } = this.props.appNav;
      const onBack = onBackOf(routes[index]) ?? (index > 0 ? goBack : undefined);
      onBack?.();
      return !!onBack;
    });
  }

  override componentWillUnmount() {
    this.stopListening();
  }

  override render() {
    const { routes, index } = this.props.appNav;
    return (
      <StackView onSwipeBack={goBack}>
        {routes.map((route, i) => (
          <Scene
            key={route.key}
            route={route}
            Screen={screenOf(route.routeName)}
            isShown={i === index}
            onBack={onBackOf(route)}
          />
        ))}
      </StackView>
    );
  }
}

export const AppNavigation = connect(({ appNav }: RootState) => ({ appNav }))(Stack);

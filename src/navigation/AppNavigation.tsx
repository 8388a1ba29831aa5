import { Component } from 'react';
import { connect } from 'react-redux';

import { bootSplash } from '#/platform/bootSplash';
import { StackView } from '#/platform/stackView';
import { StoreManager } from '#/store/StoreManager';
import type { RootState } from '#/store/types';
import { back, type NavState } from './router';
import { screenOf } from './routes';
import { Scene } from './Scene';

const onBack = (key?: string) => void StoreManager.getStore().dispatch(back(key));

/** Draws the stack of open screens. */
class Stack extends Component<{ appNav: NavState }> {
  override componentDidMount() {
    bootSplash.hide();
  }

  override render() {
    return (
      <StackView onBack={onBack}>
        {this.props.appNav.routes.map((route) => (
          <Scene key={route.key} route={route} Screen={screenOf(route.routeName)} />
        ))}
      </StackView>
    );
  }
}

export const AppNavigation = connect(({ appNav }: RootState) => ({ appNav }))(Stack);

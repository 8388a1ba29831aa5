import { Component, useEffect } from 'react';
import { connect } from 'react-redux';

import { backKey } from '#/platform/backKey';
import { bootSplash } from '#/platform/bootSplash';
import { outliveErrors } from '#/platform/outliveErrors';
import { StackView } from '#/platform/stackView';
import { holdUpdates } from '#/platform/updates/holds';
import { DynamicReducer } from '#/store/DynamicReducer';
import { StoreManager } from '#/store/StoreManager';
import type { RootState } from '#/store/types';
import type { RouteName } from './routeNames';
import { appNavReducer, back, type NavState, reset } from './router';
import { screenOf } from './routes';
import { onBackOf, Scene } from './Scene';

const goBack = (key?: string) => void StoreManager.getStore().dispatch(back(key));

/** The start knows which screen will take its place, and has put its name into the route: it is drawn ahead, unseen. */
function nextRoute(appNav: NavState) {
  const next = appNav.routes[appNav.index]?.params?.next as RouteName | undefined;
  return next && appNavReducer(appNav, reset(next)).routes[0];
}

/** Whatever lies over the tabs may be half done: an exercise, a message, a form that waits for a code by mail. */
function HoldUpdates() {
  useEffect(holdUpdates, []);
  return null;
}

/** Draws the stack of open screens. */
class Stack extends Component<{ appNav: NavState }> {
  private stopListening = () => {};

  override componentDidMount() {
    // A phone shows what is drawn here only once this has ended: sooner, the picture would uncover an empty window.
    requestAnimationFrame(bootSplash.hide);
    outliveErrors();
    // Once, at the start: dialogs listen later and are asked first.
    this.stopListening = backKey.onPress(() => {
      const { routes, index } = this.props.appNav;
      const onBack = onBackOf(routes[index]) ?? (index > 0 ? goBack : undefined);
      onBack?.();
      return !!onBack;
    });
  }

  override componentDidUpdate({ appNav }: { appNav: NavState }) {
    if (nextRoute(appNav) && !nextRoute(this.props.appNav)) DynamicReducer.dropUnseen();
  }

  override componentWillUnmount() {
    this.stopListening();
  }

  override render() {
    const { routes, index } = this.props.appNav;
    const next = nextRoute(this.props.appNav);
    return (
      <>
        {routes.some(({ routeName }) => routeName !== 'navigators.main') && <HoldUpdates />}
        <StackView
          onSwipeBack={goBack}
          next={
            next && <Scene key={next.key} route={next} Screen={screenOf(next.routeName)} isShown={false} />
          }
        >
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
      </>
    );
  }
}

export const AppNavigation = connect(({ appNav }: RootState) => ({ appNav }))(Stack);

import { type ComponentType, PureComponent } from 'react';

import { soundTurn } from '#/components/media/soundTurn';
import { ScreenIsShown } from '#/components/ui/Layer';
import { StoreManager } from '#/store/StoreManager';
import type { Navigation } from './NavigationService';
import type { RouteName } from './routeNames';
import { navigate, type Route, setParams } from './router';

// biome-ignore lint/suspicious/noExplicitAny: every screen takes `navigation` and nothing else from outside
export type ScreenComponent = ComponentType<any>;

/** Screens by name. */
export type Screens<Names extends RouteName = RouteName> = {
  [Name in Names]: () => ScreenComponent & { routeName?: Name };
};

type Props = {
  route: Route;
  Screen: ScreenComponent;
  isShown: boolean;
  /** For the stack: what going back does in place of leaving the screen. */
  onBack?: () => void;
};

/** A screen that wants the way back for itself has put this into its route. */
export const onBackOf = (route?: Route) => route?.params?.onBack as (() => void) | undefined;

/**
 * One open screen with the handle to its own route. It is drawn again only when its route changes, or when it is
 * covered or seen again.
 */
export class Scene extends PureComponent<Props> {
  private setParams: Navigation['setParams'] = (params) =>
    void StoreManager.getStore().dispatch(setParams(this.props.route.key, params));

  private navigate: Navigation['navigate'] = (routeName, params) =>
    void StoreManager.getStore().dispatch(navigate(routeName, params));

  /** No sound goes on when its screen has left. */
  override componentDidUpdate({ isShown }: Props) {
    if (isShown && !this.props.isShown) soundTurn.end();
  }

  override componentWillUnmount() {
    if (this.props.isShown) soundTurn.end();
  }

  override render() {
    const { route, Screen, isShown } = this.props;
    const { setParams, navigate } = this;
    const navigation: Navigation = { state: route, isShown, setParams, navigate };
    return (
      <ScreenIsShown value={isShown}>
        <Screen navigation={navigation} />
      </ScreenIsShown>
    );
  }
}

import { Component } from 'react';
import { StyleSheet, View } from 'react-native';
import { connect } from 'react-redux';

import type { RootState } from '#/store/types';
import { MainTabBar } from './MainTabBar';
import type { Navigation } from './NavigationService';
import type { NavState } from './router';
import { screenOf } from './routes';
import { Scene } from './Scene';

type Props = { mainNav: NavState; navigation: Navigation };
type State = { shown: ReadonlySet<string> };

/** The three tabs. A tab's screen is created when it is first shown and kept from then on. */
class Tabs extends Component<Props, State> {
  override state: State = { shown: new Set() };

  static getDerivedStateFromProps({ mainNav: { routes, index } }: Props, { shown }: State): State | null {
    const key = routes[index]?.key;
    return key === undefined || shown.has(key) ? null : { shown: new Set(shown).add(key) };
  }

  override render() {
    const { mainNav, navigation } = this.props;
    return (
      <View style={styles.fill}>
        <View style={styles.fill}>
          {mainNav.routes.map((route, i) =>
            this.state.shown.has(route.key) ? (
              <View
                key={route.key}
                // Else a phone puts the whole tab into its window anew whenever it is shown or hidden.
                collapsable={false}
                style={[StyleSheet.absoluteFill, i !== mainNav.index && styles.hidden]}
              >
                <Scene
                  route={route}
                  Screen={screenOf(route.routeName)}
                  isShown={i === mainNav.index && navigation.isShown}
                />
              </View>
            ) : null,
          )}
        </View>
        <MainTabBar mainNav={mainNav} />
      </View>
    );
  }
}

export const MainTabNavigator = connect(({ mainNav }: RootState) => ({ mainNav }))(Tabs);

const styles = StyleSheet.create({ fill: { flex: 1 }, hidden: { display: 'none' } });

import { Component } from 'react';
import type { WithTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { TabIcon, tabColor } from '#/images/TabIcon';
import { SafeAreaView } from '#/platform/safeArea';
import { StoreManager } from '#/store/StoreManager';
import { translated } from '#/translations/translated';
import { type TabName, tabNames } from './routeNames';
import { type NavState, navigate } from './router';

const tabs = {
  [tabNames[0]]: { label: 'home', icon: 'tabHome' },
  [tabNames[1]]: { label: 'homework', icon: 'tabHomework' },
  [tabNames[2]]: { label: 'me', icon: 'tabMe' },
} as const satisfies Record<TabName, object>;

type Props = WithTranslation & { mainNav: NavState };

class TabBar extends Component<Props> {
  /** Shows a tab; one that has been shown before also loads anew. */
  navigationHandler(routeName: TabName) {
    const pressed = this.props.mainNav.routes.find((route) => route.routeName === routeName);
    StoreManager.getStore().dispatch(navigate(routeName));
    (pressed?.params?.reQuery as (() => void) | undefined)?.();
  }

  override render() {
    const { mainNav, t } = this.props;
    return (
      <SafeAreaView edges={['bottom']} style={styles.area}>
        <View style={styles.bar} accessibilityRole="tablist">
          {tabNames.map((name, i) => {
            const focused = mainNav.index === i;
            return (
              <Touchable
                key={name}
                style={styles.tab}
                accessibilityRole="tab"
                aria-selected={focused}
                accessibilityLabel={t(tabs[name].label)}
                onPress={() => this.navigationHandler(name)}
              >
                <TabIcon name={tabs[name].icon} focused={focused} />
                <Text look="tab" style={[styles.label, { color: tabColor(focused) }]}>
                  {t(tabs[name].label)}
                </Text>
              </Touchable>
            );
          })}
        </View>
      </SafeAreaView>
    );
  }
}

export const MainTabBar = translated(NamespaceRegistry.navigation.navigators.norvik.mainNavigator, TabBar);

const styles = StyleSheet.create({
  area: { backgroundColor: AppColors.cardBackground },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    paddingTop: 5,
    borderTopWidth: 0.3,
    borderTopColor: AppColors.tabbar.border,
  },
  // It answers up to the upper edge of the bar.
  tab: { flex: 1, alignItems: 'center', justifyContent: 'flex-end', marginTop: -5, paddingTop: 5 },
  label: { marginTop: 2, marginBottom: 4, padding: 0, textAlign: 'center' },
});

import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes, AppStyles } from '#/common/theme';
import { SafeAreaView } from '#/platform/safeArea';

type Props = { children?: ReactNode; style?: StyleProp<ViewStyle> };

/** A whole screen: its header, its content and perhaps its footer, one below the other. */
export const Page = ({ children, style }: Props) => (
  <View style={[AppStyles.zelContainer, style]}>{children}</View>
);

/** The bar at the lower edge of a screen, clear of what the system shows there; for the screen's main buttons. */
export const Footer = ({ children, style }: Props) => (
  <SafeAreaView edges={['bottom', 'left', 'right']} style={styles.area}>
    <View style={[styles.footer, style]}>{children}</View>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  area: {
    backgroundColor: AppColors.cardBackground,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: AppColors.border,
  },
  footer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.paddingSml,
    minHeight: 56,
    paddingHorizontal: AppSizes.edge,
    paddingVertical: 6,
  },
});

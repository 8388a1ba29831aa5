import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';

export const Card = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.card, style]}>{children}</View>
);

const styles = StyleSheet.create({
  card: {
    gap: AppSizes.paddingSml,
    padding: AppSizes.edge,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
});

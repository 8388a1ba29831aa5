import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Touchable, type TouchableProps } from './Touchable';

type Props = Omit<TouchableProps, 'ref' | 'children'> & {
  children: ReactNode;
  /** What it holds stands side by side. */
  row?: boolean;
};

/** A white card on the ground of a page. The whole card is pressed, if anything of it is. */
export const Card = ({ row = false, style, children, ...touch }: Props) => {
  const look = [styles.card, row && styles.row, style];
  return touch.onPress ? (
    <Touchable {...touch} style={look}>
      {children}
    </Touchable>
  ) : (
    <View style={look}>{children}</View>
  );
};

const styles = StyleSheet.create({
  card: {
    gap: AppSizes.paddingSml,
    padding: AppSizes.edge,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.edge },
});

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { EmptyPicture } from '#/images/EmptyPicture';
import { Text } from './Text';

type Props = {
  text: string;
  /** Another picture than the empty exercise book. */
  picture?: ReactNode;
  /** What can be done about it: a button, mostly. */
  children?: ReactNode;
};

/** Stands where there is nothing to show, and says so. */
export const EmptyState = ({ text, picture = <EmptyPicture />, children }: Props) => (
  <View style={styles.place}>
    {picture}
    <Text style={styles.text}>{text}</Text>
    {children}
  </View>
);

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 30 },
  text: {
    marginVertical: AppSizes.padding,
    color: AppColors.textSecondary,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
  },
});

import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { EmptyPicture } from '#/images/EmptyPicture';
import { ScrollView } from './ScrollView';
import { Text } from './Text';

type Props = {
  text: string;
  /** Another picture than the empty exercise book. */
  picture?: ReactNode;
  /** What can be done about it: a button, mostly. It stays in reach, however long the text is. */
  children?: ReactNode;
};

/** Stands where there is nothing to show, and says so. */
export const EmptyState = ({ text, picture = <EmptyPicture />, children }: Props) => (
  <View style={styles.place}>
    <ScrollView style={styles.scroll} contentContainerStyle={styles.message}>
      {picture}
      <Text look="body" style={styles.text}>
        {text}
      </Text>
    </ScrollView>
    {children}
  </View>
);

const styles = StyleSheet.create({
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: AppSizes.padding, padding: 30 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  message: { alignItems: 'center', gap: AppSizes.padding },
  // So narrow that a last word seldom stands alone.
  text: { maxWidth: 300, color: AppColors.textQuiet, textAlign: 'center' },
});

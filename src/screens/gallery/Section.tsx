import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';

export const Sections = ({ children }: { children: ReactNode }) => (
  <ScrollView contentContainerStyle={styles.sections}>{children}</ScrollView>
);

/** A few examples of one kind on white. */
export const Section = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.section}>
    <Text look="note" style={styles.title}>
      {title}
    </Text>
    <View style={styles.card}>{children}</View>
  </View>
);

/** Examples side by side. */
export const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  sections: { paddingBottom: AppSizes.padding },
  section: { marginTop: AppSizes.padding },
  title: { marginBottom: AppSizes.paddingXs, paddingHorizontal: AppSizes.edge },
  row: { flexDirection: 'row', alignItems: 'center', gap: AppSizes.edge, flexWrap: 'wrap' },
  card: { gap: AppSizes.paddingSml, padding: AppSizes.edge, backgroundColor: AppColors.cardBackground },
});

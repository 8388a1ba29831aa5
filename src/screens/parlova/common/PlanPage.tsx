import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Gradient } from '#/platform/gradient';
import { colors } from './colors';

type Props = {
  title: string;
  onBack: () => void;
  right?: ReactNode;
  /** Stays at the lower edge. */
  footer?: ReactNode;
  children: ReactNode;
};

/** A page of the plan: cards under a morning sky that fades into the ground. */
export const PlanPage = ({ title, onBack, right, footer, children }: Props) => (
  <Page>
    <AppHeader
      backgroundColor={colors.sky}
      bottomColor="transparent"
      androidStatusBarColor={colors.sky}
      title={title}
      onBack={onBack}
      right={right}
    />
    <View style={styles.body}>
      <Gradient colors={[colors.sky, AppColors.background]} style={styles.sky} />
      <ScrollView contentContainerStyle={styles.content}>{children}</ScrollView>
    </View>
    {footer}
  </Page>
);

const styles = StyleSheet.create({
  body: { flex: 1 },
  sky: { position: 'absolute', top: 0, left: 0, right: 0, height: 220 },
  content: { flexGrow: 1, gap: AppSizes.paddingSml, padding: AppSizes.edge, paddingTop: AppSizes.paddingXs },
});

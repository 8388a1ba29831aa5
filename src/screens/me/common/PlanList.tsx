import { Children, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { CalendarPicture } from '#/images/CalendarPicture';
import { NavigationService } from '#/navigation/NavigationService';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.me.studyPlanList');

const openMe = () => NavigationService.navigateToPage(null, NamespaceRegistry.screens.me.default);

type Props = {
  title: string;
  /** At the right of the header. */
  right?: ReactNode;
  isLoaded: boolean;
  children: () => ReactNode;
};

/** The page of the plans that run and those that are over. It leads back to the me tab. */
export const PlanList = ({ title, right, isLoaded, children }: Props) => (
  <Page>
    <AppHeader title={title} onBack={openMe} right={right} />
    {isLoaded ? (
      <ScrollView contentContainerStyle={styles.content}>{children()}</ScrollView>
    ) : (
      <LoadingIndicator />
    )}
  </Page>
);

/** The plans that run, or a word that there are none. */
export const CurrentPlans = ({ children }: { children: ReactNode }) =>
  Children.count(children) > 0 ? (
    <View style={styles.cards}>{children}</View>
  ) : (
    <View style={styles.nothing}>
      <CalendarPicture />
      <Text look="body" style={styles.quiet}>
        {t('nothingPlanned')}
      </Text>
    </View>
  );

/** Those that are over. Without any there is no title either. */
export const PastPlans = ({ title, children }: { title: string; children: ReactNode }) =>
  Children.count(children) > 0 && (
    <View style={styles.cards}>
      <Text look="note">{title}</Text>
      {children}
    </View>
  );

const styles = StyleSheet.create({
  content: { gap: AppSizes.padding, paddingVertical: AppSizes.edge },
  nothing: { alignItems: 'center', gap: AppSizes.padding, paddingTop: AppSizes.edge },
  quiet: { color: AppColors.textQuiet },
  cards: { gap: AppSizes.paddingSml, paddingHorizontal: AppSizes.edge },
});

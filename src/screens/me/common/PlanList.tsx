import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { NavigationService } from '#/navigation/NavigationService';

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

/** Cards below each other, perhaps under a title. */
export const PlanCards = ({ title, children }: { title?: string; children: ReactNode }) => (
  <View style={styles.cards}>
    {title ? <Text look="note">{title}</Text> : null}
    {children}
  </View>
);

const styles = StyleSheet.create({
  content: { gap: AppSizes.padding, paddingVertical: AppSizes.edge },
  cards: { gap: AppSizes.paddingSml, paddingHorizontal: AppSizes.edge },
});

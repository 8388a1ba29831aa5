import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { Button, type ButtonProps } from '#/components/ui/Button';
import { Page } from '#/components/ui/Page';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { openCentre } from './openCentre';

type Props = { picture?: ReactNode; title: string; children: ReactNode };

/** A page on the way to the level test. Its arrow leads to the member centre, whoever has opened it. */
export const TestPage = ({ picture, title, children }: Props) => (
  <Page>
    <AppHeader title="Tovira" onBack={openCentre} />
    <ScrollView contentContainerStyle={styles.page}>
      {picture}
      <Text look="large" style={styles.title}>
        {title}
      </Text>
      {children}
    </ScrollView>
  </Page>
);

/** What is pressed on the way to the level test, and after it. */
export const WideButton = (props: ButtonProps) => (
  <View style={styles.button}>
    <Button kind="success" {...props} />
  </View>
);

const styles = StyleSheet.create({
  page: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.padding,
    paddingVertical: 30,
    paddingHorizontal: AppSizes.padding,
  },
  title: { maxWidth: 360, textAlign: 'center' },
  button: { width: 280 },
});

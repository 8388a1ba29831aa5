import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { AppHeader } from '#/components/ui/AppHeader';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { FormColumn } from './FormColumn';
import { SkyPage } from './SkyPage';

type Props = {
  title: string;
  onBack: () => void;
  /** Whether the load that comes before the form is still under way. */
  isLoading?: boolean;
  /** It is one of those around the sign-in. */
  isOnSky?: boolean;
  /** What is wrong with a field is said below it. No message wants room above the form, which would move with it. */
  saysBelow?: boolean;
  /** A message leads to the form, and stands above it at first. */
  opensWithMessage?: boolean;
  children: ReactNode;
};

/** The page of a form. */
export function FormPage({
  title,
  onBack,
  isLoading,
  isOnSky,
  saysBelow,
  opensWithMessage,
  children,
}: Props) {
  const Ground = isOnSky ? SkyPage : Page;
  return (
    <Ground>
      <AppHeader title={title} onBack={onBack} {...(isOnSky && skyHeader)} />
      {isLoading ? (
        <LoadingIndicator />
      ) : (
        <FormColumn style={[styles.content, isOnSky && styles.onSky]}>
          {opensWithMessage ? (
            <View style={styles.message} />
          ) : (
            !saysBelow && <View style={styles.messages} />
          )}
          {children}
        </FormColumn>
      )}
    </Ground>
  );
}

const skyHeader = {
  androidStatusBarColor: AppColors.sky,
  backgroundColor: AppColors.sky,
  bottomColor: 'transparent',
};

const styles = StyleSheet.create({
  content: { padding: AppSizes.padding },
  onSky: { paddingTop: AppSizes.paddingSml },
  // Where the form leaves so much room, what is said of its fields doesn't hide them.
  messages: { flexGrow: 1, maxHeight: 75 },
  message: { height: 75 },
});

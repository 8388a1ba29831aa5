import { type ReactNode, useContext, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { AppHeader } from '#/components/ui/AppHeader';
import { ScreenIsShown } from '#/components/ui/Layer';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { Page } from '#/components/ui/Page';
import { toastHost } from '#/components/ui/ToastHost';
import { FormColumn, FormTop } from './FormColumn';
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
          {opensWithMessage ? <View style={styles.message} /> : !saysBelow && <Messages />}
          {children}
        </FormColumn>
      )}
    </Ground>
  );
}

/** What is said of the fields stands above them. Where they leave no room for it, they come down from under it. */
function Messages() {
  const scrollUp = useContext(FormTop);
  const isShown = useContext(ScreenIsShown);
  const message = toastHost.use();
  useEffect(() => {
    if (!message || !isShown) return;
    // Not while somebody types, which whoever has pressed a button does for a moment still.
    const timer = setTimeout(() => PYIMEManager.currentFocusInput() || scrollUp(), 100);
    return () => clearTimeout(timer);
  }, [message, isShown, scrollUp]);
  return <View style={styles.messages} />;
}

const skyHeader = {
  androidStatusBarColor: AppColors.sky,
  backgroundColor: AppColors.sky,
  bottomColor: 'transparent',
};

const styles = StyleSheet.create({
  content: { padding: AppSizes.padding },
  onSky: { paddingTop: AppSizes.paddingSml },
  messages: { flexGrow: 1, maxHeight: 75 },
  message: { height: 75 },
});

import { Component, type ReactNode } from 'react';
import type { WithTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { AppColors, AppSizes } from '#/common/theme';
import { Button } from '#/components/ui/Button';
import { ScrollView } from '#/components/ui/ScrollView';
import { Text } from '#/components/ui/Text';
import { ErrorPicture } from '#/images/ErrorPicture';
import { NavigationActionKind, NavigationService } from '#/navigation/NavigationService';
import { bootSplash } from '#/platform/bootSplash';
import { CrashBoundary, crashReports } from '#/platform/crashReports';
import { SafeAreaView } from '#/platform/safeArea';
import { DynamicReducer } from '#/store/DynamicReducer';
import { translated } from '#/translations/translated';
import { addError } from './addError';
import { reportedConfig } from './reportedConfig';

crashReports.start({ address: process.env.EXPO_PUBLIC_CRASH_REPORTS, sections: reportedConfig });

const { navigators, screens, components } = NamespaceRegistry;

/** The stack changes before the tree is drawn again, or the screen that failed would fail at once. */
function leaveFailedScreen() {
  DynamicReducer.dropAll();
  NavigationService.navigateByAction(null, NavigationActionKind.RESET, navigators.main, {});
}

/** An error while drawing any screen ends here: an apology in place of the app, and two ways back. */
class Boundary extends Component<WithTranslation & { children?: ReactNode }> {
  private handleOnError = (error: Error, componentStack: string) => {
    // A failure in the very first drawing leaves nobody else to uncover the apology.
    bootSplash.hide();
    addError({
      errorMessage: `${error.name}:${error.message}`,
      errorPage: componentStack,
      errorTrace: error.stack ?? '',
    });
  };

  private _handleOnPress = (resetError: () => void) => {
    leaveFailedScreen();
    NavigationService.navigateToPage(null, screens.me.feedbackSuggestion);
    resetError();
  };

  private _handleRefuse = (resetError: () => void) => {
    leaveFailedScreen();
    resetError();
  };

  override render() {
    const { t, children } = this.props;
    return (
      <CrashBoundary
        onError={this.handleOnError}
        fallback={({ error, resetError }) => (
          <SafeAreaView style={styles.page}>
            <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
              <ErrorPicture size={AppSizes.screen.width * 0.6} />
              <Text look="title" style={styles.text}>
                {t('title')}
              </Text>
              <Text look="note" style={styles.text}>{`${error.name}:${error.message}`}</Text>
            </ScrollView>
            <Button
              title={t('feedback')}
              style={styles.button}
              onPress={() => this._handleOnPress(resetError)}
            />
            <Button
              title={t('refuse')}
              kind="light"
              style={styles.button}
              onPress={() => this._handleRefuse(resetError)}
            />
          </SafeAreaView>
        )}
      >
        {children}
      </CrashBoundary>
    );
  }
}

export const ErrorBoundary = translated(components.base.errorBoundary, Boundary);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: AppSizes.edge,
    paddingBottom: AppSizes.padding,
    backgroundColor: AppColors.cardBackground,
  },
  // The buttons stay in reach, however long the message is.
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { alignItems: 'center', gap: AppSizes.edge, padding: AppSizes.padding },
  text: { maxWidth: AppSizes.column, textAlign: 'center' },
  button: { width: AppSizes.screen.width * 0.6 },
});

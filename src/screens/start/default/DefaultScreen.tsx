import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { BaseRoutedScreen } from '#/components/base/BaseRoutedScreen';
import { connectScreen } from '#/components/base/connectScreen';
import type { PropsOf } from '#/components/base/screenProps';
import { LoadingIndicator } from '#/components/ui/LoadingIndicator';
import { ZelLogoSmall } from '#/images/ZelLogoSmall';
import { IntroductionView } from '../introduction/IntroductionView';
import { BOOT_LOGO } from '../splash/SplashPicture';
import { SplashScreen } from '../splash/SplashScreen';
import { start } from './reducer';

const { loadAppStorage } = start.steps;

type Props = PropsOf<typeof start>;

/** The app starts here: with the introduction on the first run, with the splash on every other. */
class DefaultScreenView extends BaseRoutedScreen<Props> {
  override load() {
    this.props.loadAppStorageAsync();
  }

  override renderScreen() {
    const { localState, navigation, viewAppIntroductionAsync } = this.props;
    const loading = this.getExecutedAction(loadAppStorage);
    // A record that can't be read counts as empty.
    if (!loading?.isDone && !loading?.error) return <BootPicture />;
    if (this.answerTo(loadAppStorage)?.isAppIntroductionViewed || localState.isAppIntroductionViewed)
      return <SplashScreen navigation={navigation} />;
    return <IntroductionView viewAppIntroduction={() => viewAppIntroductionAsync()} />;
  }
}

/** Goes on where the picture of the system or the page ends. Only who has to wait sees that it is a wait. */
function BootPicture() {
  const [isWaiting, setWaiting] = useState(false);
  useEffect(() => {
    const timer = setTimeout(setWaiting, 300, true);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={styles.boot}>
      {!isWaiting && <ZelLogoSmall size={BOOT_LOGO} onDark />}
      <View style={[StyleSheet.absoluteFill, !isWaiting && styles.unseen]}>
        <LoadingIndicator useNativeLoading={false} />
      </View>
    </View>
  );
}

export const DefaultScreen = connectScreen(DefaultScreenView, start);

const styles = StyleSheet.create({
  boot: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: AppColors.headingPrimary,
  },
  unseen: { opacity: 0 },
});

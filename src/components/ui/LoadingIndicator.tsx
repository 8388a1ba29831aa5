import { ActivityIndicator, StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { ZelLogoSmall } from '#/images/ZelLogoSmall';
import { system } from '#/platform/system';
import { TurningRing } from './TurningRing';

type Props = {
  /** The system's spinner in the middle of the screen; "pop": within the flow of a sheet; false: the logo in a turning ring, on a dark ground. */
  useNativeLoading?: boolean | 'pop';
};

/** The sign that something is being fetched. */
export function LoadingIndicator({ useNativeLoading = true }: Props) {
  if (useNativeLoading === true || useNativeLoading === 'pop')
    return (
      <ActivityIndicator
        size="small"
        color={AppColors.accent}
        style={useNativeLoading === 'pop' ? styles.pop : styles.spinner}
      />
    );
  return (
    <View style={styles.ring}>
      <TurningRing
        radius={20}
        borderWidth={3}
        percentage={0.4}
        backColor="rgba(255,255,255,0.3)"
        frontColor={AppColors.accent}
      />
      <View style={styles.logo}>
        <ZelLogoSmall size={24} onDark />
      </View>
    </View>
  );
}

const { width, height } = AppSizes.screen;
const styles = StyleSheet.create({
  spinner: {
    position: 'absolute',
    top: height / 2 - 10,
    left: width / 2 - (system.os === 'ios' ? 16 : 10),
  },
  pop: { marginTop: -70 },
  ring: {
    position: 'absolute',
    top: height / 2 - 20,
    left: width / 2 - 20,
    alignItems: 'center',
    justifyContent: 'center',
  },
  logo: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

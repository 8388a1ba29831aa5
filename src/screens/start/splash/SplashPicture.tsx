import { useEffect, useState } from 'react';
import { Animated, Easing, Image, StatusBar, StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { getSplashBackGroundSource } from '#/common/utils/splashPicture';
import { TurningRing } from '#/components/ui/TurningRing';
import { ZelLogoSmall } from '#/images/ZelLogoSmall';
import { system } from '#/platform/system';
import { BOOT_LOGO, BootPicture } from '../BootPicture';
import { colors } from '../colors';

const LOGO = 48;

export const SplashPicture = () => (
  <>
    <StatusBar barStyle="light-content" />
    <BootPicture>
      <Landscape />
    </BootPicture>
  </>
);

/** Begins like the boot picture: then its logo draws back into the ring and the landscape comes up. */
function Landscape() {
  const [arrival] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const motion = Animated.timing(arrival, {
      toValue: 1,
      duration: 450,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: system.nativeDriver,
    });
    motion.start();
    return () => motion.stop();
  }, [arrival]);
  const scale = arrival.interpolate({ inputRange: [0, 1], outputRange: [BOOT_LOGO / LOGO, 1] });
  const ring = arrival.interpolate({ inputRange: [0, 0.7, 1], outputRange: [0, 0, 1] });
  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: arrival }]}>
        <Image source={getSplashBackGroundSource()} resizeMode="stretch" style={styles.background} />
      </Animated.View>
      <Animated.View style={{ opacity: ring }}>
        <TurningRing
          rest={0}
          radius={40}
          borderWidth={5}
          percentage={0.4}
          backColor={colors.ring}
          frontColor={AppColors.textWhite}
        />
      </Animated.View>
      <Animated.View style={[styles.logo, { transform: [{ scale }] }]}>
        <ZelLogoSmall size={LOGO} onDark />
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  background: { width: '100%', height: '100%' },
  logo: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});

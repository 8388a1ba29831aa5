import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, type TextStyle, View } from 'react-native';

import { repeat, wantsLessMotion } from '#/common/motion';
import { AppColors } from '#/common/theme';
import { Touchable, type TouchableProps } from '#/components/ui/Touchable';
import { Icon, type IconName } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';

const t = textsOf('components.ui.speechTestBox');

const PULSE = 1200;

type Props = Omit<TouchableProps, 'children'> & {
  accessibilityLabel: string;
  color?: string;
  icon: IconName;
  iconSize?: number;
  /** Stands in place of the icon. */
  children?: ReactNode;
};

/** One of the small buttons beside the microphone. */
export const RoundButton = ({ color = colors.plain, icon, iconSize = 24, children, ...props }: Props) => (
  <Touchable {...props} style={[styles.button, { backgroundColor: color }]}>
    {children || <Icon name={icon} size={iconSize} color={AppColors.textWhite} style={styles.sign} />}
  </Touchable>
);

/** Ends what is heard. It pales and comes back as long as there is something to end. */
export function PulsingStopButton({ color, onPress }: { color?: string; onPress: () => void }) {
  const [paling] = useState(() => new Animated.Value(0));
  useEffect(() => {
    if (wantsLessMotion()) return;
    const pulse = repeat(paling, PULSE);
    pulse.start();
    return () => pulse.stop();
  }, [paling]);
  const opacity = paling.interpolate({ inputRange: [0, 1], outputRange: [0.8, 0.2] });
  return (
    <View>
      <Animated.View
        style={[styles.button, StyleSheet.absoluteFill, { opacity, backgroundColor: color ?? colors.plain }]}
      />
      <RoundButton accessibilityLabel={t('stop')} color="transparent" icon="stop" onPress={onPress} />
    </View>
  );
}

const styles = StyleSheet.create({
  button: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  sign: {
    textShadowColor: colors.glow,
    textShadowOffset: { width: 0, height: 0 },
    textShadowRadius: 3,
  } satisfies TextStyle,
});

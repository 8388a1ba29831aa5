import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { moveTo } from '#/common/motion';
import { AppColors } from '#/common/theme';
import { Touchable } from './Touchable';

type Props = {
  value: boolean;
  onValueChange: (value: boolean) => void;
  /** What is switched on or off, for screen readers: the text of its row. */
  accessibilityLabel: string;
  disabled?: boolean;
  /** Can't be pressed while the service is asked, and stays as bright. */
  busy?: boolean;
};

/** Turns something on or off at once. It shows what it is given: whoever uses it sets the new value. */
export function Switch({ value, onValueChange, busy = false, disabled, ...props }: Props) {
  const [on] = useState(() => new Animated.Value(value ? 1 : 0));
  useEffect(() => moveTo(on, value ? 1 : 0).start(), [on, value]);
  return (
    <Touchable
      accessibilityRole="switch"
      aria-checked={value}
      hitSlop={8}
      {...props}
      aria-busy={busy}
      disabled={disabled || busy}
      style={styles.place}
      onPress={() => onValueChange(!value)}
    >
      <Animated.View style={[styles.track, { backgroundColor: AppColors.outline }]} />
      <Animated.View style={[styles.track, { backgroundColor: AppColors.ground.success, opacity: on }]} />
      <Animated.View
        style={[
          styles.knob,
          { transform: [{ translateX: on.interpolate({ inputRange: [0, 1], outputRange: [0, WAY] }) }] },
        ]}
      />
    </Touchable>
  );
}

const HEIGHT = 28;
const WIDTH = 48;
const WAY = WIDTH - HEIGHT;

const styles = StyleSheet.create({
  place: { width: WIDTH, height: HEIGHT },
  track: { ...StyleSheet.absoluteFill, borderRadius: HEIGHT / 2 },
  knob: {
    width: HEIGHT - 4,
    height: HEIGHT - 4,
    margin: 2,
    borderRadius: HEIGHT / 2,
    backgroundColor: AppColors.cardBackground,
  },
});

import { type Ref, useContext } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';

import { Covered } from './ReadonlyCover';

export type TouchableProps = Omit<PressableProps, 'style'> & {
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
};

/** Anything that is pressed: it turns paler under the finger, and stays pale while it can't be pressed, unless it is busy. */
export const Touchable = ({ style, ...props }: TouchableProps) => (
  <Pressable
    accessibilityRole="button"
    {...props}
    disabled={useContext(Covered) || props.disabled}
    style={({ pressed }) => [
      style,
      props.disabled ? !props['aria-busy'] && styles.disabled : pressed && styles.pressed,
    ]}
  />
);

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.4 },
});

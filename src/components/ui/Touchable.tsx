import { type Ref, useContext, useRef } from 'react';
import {
  type GestureResponderEvent,
  type Insets,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';

import { system } from '#/platform/system';
import { Covered } from './ReadonlyCover';

export type TouchableProps = Omit<PressableProps, 'style'> & {
  style?: StyleProp<ViewStyle>;
  ref?: Ref<View>;
};

/** Where `hitSlop` lets it answer, too. Browsers know none. */
function reachOf(hitSlop: TouchableProps['hitSlop']): ViewStyle {
  const all = typeof hitSlop === 'number' ? hitSlop : 0;
  const { top = all, bottom = all, left = all, right = all } = Object(hitSlop) as Insets;
  return { position: 'absolute', top: -top, bottom: -bottom, left: -left, right: -right };
}

/**
 * When the finger leaves after a long press, a browser tells of a tap on whatever has come under it meanwhile, such as a
 * sheet of things to do.
 */
function useLongPress(onLongPress: TouchableProps['onLongPress']) {
  const wasLong = useRef(false);
  if (!system.isBrowser || !onLongPress) return { onLongPress };
  return {
    onLongPress: (event: GestureResponderEvent) => {
      wasLong.current = true;
      onLongPress(event);
    },
    onTouchStart: () => {
      wasLong.current = false;
    },
    onTouchEnd: (event: GestureResponderEvent) => {
      if (wasLong.current) event.preventDefault();
    },
  };
}

/** The space bar chooses what can be chosen. The toolkit's browser form does so for buttons only. */
function pressBySpace(event: KeyboardEvent) {
  const pressed = event.currentTarget as HTMLElement;
  if (event.key !== ' ' || event.repeat || !pressed.matches('[role=radio],[role=checkbox],[role=tab]'))
    return;
  event.preventDefault();
  pressed.click();
}
const keys = system.isBrowser ? ({ onKeyDown: pressBySpace } as object) : undefined;

/** Anything that is pressed: it turns paler under the finger, and stays pale while it can't be pressed, unless it is busy. */
export const Touchable = ({ style, children, ...props }: TouchableProps) => (
  <Pressable
    accessibilityRole="button"
    // Once disabled, an Android button stays so until it is told the opposite: only its children would feel the finger.
    aria-disabled={false}
    {...keys}
    {...props}
    {...useLongPress(props.onLongPress)}
    disabled={Boolean(useContext(Covered)) || props.disabled}
    style={({ pressed }) => [
      style,
      props.disabled ? !props['aria-busy'] && styles.disabled : pressed && styles.pressed,
    ]}
  >
    {system.isBrowser && props.hitSlop
      ? (state) => (
          <>
            <View style={reachOf(props.hitSlop)} />
            {typeof children === 'function' ? children(state) : children}
          </>
        )
      : children}
  </Pressable>
);

const styles = StyleSheet.create({
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.4 },
});

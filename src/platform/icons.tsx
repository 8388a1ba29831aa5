import createIconSet from '@expo/vector-icons/createIconSet';
import FontAwesome from '@expo/vector-icons/FontAwesome';
import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { loadAsync } from 'expo-font';
import type { ComponentProps } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

/** Each names thousands of glyphs, so it runs when its first icon is drawn. */
const sets = {
  Ionicons: () => Ionicons,
  FontAwesome: () => FontAwesome,
  FontAwesome5: () => FontAwesome5,
  MaterialIcons: () => MaterialIcons,
};

export type IconSet = keyof typeof sets;
export type IconName<S extends IconSet = 'Ionicons'> = ComponentProps<ReturnType<(typeof sets)[S]>>['name'];
export type IconProps<S extends IconSet = 'Ionicons'> = {
  /** Ionicons unless given. */
  set?: S;
  name: IconName<S>;
  size?: number;
  color?: string;
  style?: StyleProp<TextStyle>;
};

/** A glyph of an icon font. It says nothing to a screen reader: what holds it has the label. */
export function Icon<S extends IconSet = 'Ionicons'>({ set, ...props }: IconProps<S>) {
  const Glyph = sets[set ?? 'Ionicons']() as typeof Ionicons;
  return <Glyph {...(props as ComponentProps<typeof Ionicons>)} allowFontScaling={false} aria-hidden />;
}

/**
 * Fetches the glyphs of all sets. A browser would fetch a set when its first icon is drawn: without a network that
 * fails, and takes the icons of the other sets away, too.
 */
export const fetchIcons = () => loadAsync(Object.assign({}, ...Object.values(sets).map((get) => get().font)));

export { createIconSet };

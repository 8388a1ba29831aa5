import createIconSet from '@expo/vector-icons/createIconSet';
import FontAwesome from '@expo/vector-icons/FontAwesome';
import FontAwesome5 from '@expo/vector-icons/FontAwesome5';
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Asset } from 'expo-asset';
import { loadAsync } from 'expo-font';
import type { Component, ComponentProps } from 'react';
import type { StyleProp, TextStyle } from 'react-native';

import { within } from '#/common/utils/within';
import { system } from '#/platform/system';

/** Each names thousands of glyphs, so it runs when its first icon is drawn. */
const sets = {
  Ionicons: () => patient(Ionicons),
  FontAwesome: () => patient(FontAwesome),
  FontAwesome5: () => patient(FontAwesome5),
  MaterialIcons: () => patient(MaterialIcons),
};

type Glyphs = { prototype: Component<object, { fontIsLoaded: boolean }> };
const patientSets = new WeakSet<Glyphs>();

/**
 * On a slow line a font may take longer than the library waits, which would leave its icons empty for good. The browser
 * goes on fetching it, and draws them when it comes.
 */
function patient<Set extends Glyphs>(set: Set): Set {
  if (patientSets.has(set)) return set;
  patientSets.add(set);
  const { componentDidMount } = set.prototype;
  set.prototype.componentDidMount = async function () {
    try {
      await componentDidMount?.call(this);
    } catch {
      this.setState({ fontIsLoaded: true });
    }
  };
  return set;
}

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
export async function fetchIcons() {
  const fonts: Record<string, number> = Object.assign({}, ...Object.values(sets).map((get) => get().font));
  // One by one into the browser's cache: together they would hold up, on a slow line, what the first screens ask for.
  // They join the page together: with each one that does, the browser loads the others anew.
  if (system.isBrowser)
    for (const font of Object.values(fonts))
      await within(
        60_000,
        fetch(Asset.fromModule(font).uri).then((response) => response.blob()),
      );
  await loadAsync(fonts);
}

export { createIconSet };

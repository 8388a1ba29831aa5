import { StyleSheet, View } from 'react-native';

import type { Insets, SafeArea } from './types';

const everyEdge: (keyof Insets)[] = ['top', 'right', 'bottom', 'left'];
const sides = {
  top: ['paddingTop', 'paddingVertical'],
  right: ['paddingRight', 'paddingHorizontal'],
  bottom: ['paddingBottom', 'paddingVertical'],
  left: ['paddingLeft', 'paddingHorizontal'],
} as const;

const safeArea = {
  SafeAreaProvider: ({ children }) => <>{children}</>,
  /** As on phones, the safe area comes on top of the view's own padding. */
  SafeAreaView: ({ edges = everyEdge, style, ...props }) => {
    const own = StyleSheet.flatten(style) ?? {};
    const padding = edges.map((edge) => {
      const [side, axis] = sides[edge];
      const size = own[side] ?? own[axis] ?? own.padding ?? 0;
      return [side, `calc(${Number(size)}px + env(safe-area-inset-${edge}))`];
    });
    return <View {...props} style={[style, Object.fromEntries(padding)]} />;
  },
  initialInsets: { top: 0, right: 0, bottom: 0, left: 0 },
} satisfies SafeArea;

export const { SafeAreaProvider, SafeAreaView, initialInsets } = safeArea;

import { View } from 'react-native';

import type { Insets, SafeArea } from './safeArea.types';

const everyEdge: (keyof Insets)[] = ['top', 'right', 'bottom', 'left'];
const padding = { top: 'paddingTop', right: 'paddingRight', bottom: 'paddingBottom', left: 'paddingLeft' };

const safeArea = {
  SafeAreaProvider: ({ children }) => <>{children}</>,
  SafeAreaView: ({ edges = everyEdge, style, ...props }) => (
    <View
      {...props}
      style={[
        style,
        Object.fromEntries(edges.map((edge) => [padding[edge], `env(safe-area-inset-${edge})`])),
      ]}
    />
  ),
  initialInsets: { top: 0, right: 0, bottom: 0, left: 0 },
} satisfies SafeArea;

export const { SafeAreaProvider, SafeAreaView, initialInsets } = safeArea;

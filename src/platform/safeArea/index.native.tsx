import {
  initialWindowMetrics,
  SafeAreaProvider as Provider,
  SafeAreaView as View,
} from 'react-native-safe-area-context';

import type { SafeArea } from './types';

/**
 * An iPhone that starts the app in the background doesn't tell them yet. The provider would wait for them, maybe for good,
 * and show nothing. The views learn their edges from the system in any case, and nobody reads the frame.
 */
const metrics = initialWindowMetrics ?? {
  frame: { x: 0, y: 0, width: 0, height: 0 },
  insets: { top: 0, right: 0, bottom: 0, left: 0 },
};

const safeArea = {
  SafeAreaProvider: ({ children }) => <Provider initialMetrics={metrics}>{children}</Provider>,
  SafeAreaView: View,
  initialInsets: metrics.insets,
} satisfies SafeArea;

export const { SafeAreaProvider, SafeAreaView, initialInsets } = safeArea;

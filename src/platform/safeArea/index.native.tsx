import {
  initialWindowMetrics,
  SafeAreaProvider as Provider,
  SafeAreaView as View,
} from 'react-native-safe-area-context';

import type { SafeArea } from './types';

const safeArea = {
  SafeAreaProvider: ({ children }) => <Provider initialMetrics={initialWindowMetrics}>{children}</Provider>,
  SafeAreaView: View,
  initialInsets: initialWindowMetrics?.insets ?? { top: 0, right: 0, bottom: 0, left: 0 },
} satisfies SafeArea;

export const { SafeAreaProvider, SafeAreaView, initialInsets } = safeArea;

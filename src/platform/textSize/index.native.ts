import { useWindowDimensions } from 'react-native';

import type { TextSize } from './types';

export const textSize: TextSize = {
  useScale: () => useWindowDimensions().fontScale,
  follow: undefined,
};

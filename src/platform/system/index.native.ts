import { Platform } from 'react-native';

import type { System } from './types';

export const system = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  isBrowser: false,
  nativeDriver: true,
} satisfies System as System;

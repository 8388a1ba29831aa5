import { Platform } from 'react-native';

import type { System } from './types';

export const system = {
  os: Platform.OS === 'ios' ? 'ios' : 'android',
  isBrowser: false,
  nativeDriver: true,
  drawsLargePictures: Platform.OS === 'ios' || Number(Platform.Version) >= 28,
} satisfies System as System;

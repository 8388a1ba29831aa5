import type { System } from './types';

export const system = {
  os: 'android',
  isBrowser: true,
  nativeDriver: false,
  drawsLargePictures: true,
} satisfies System as System;

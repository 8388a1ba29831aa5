import type { System } from './types';

export const system = { os: 'android', isBrowser: true, nativeDriver: false } satisfies System as System;

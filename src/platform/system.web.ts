import type { System } from './system.types';

export const system = { os: 'android', isBrowser: true, nativeDriver: false } satisfies System as System;

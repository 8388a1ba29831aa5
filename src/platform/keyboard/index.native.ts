import { Keyboard as System } from 'react-native';

import type { Keyboard } from './types';

export const keyboard = {
  onShow: (listener) => {
    const subscription = System.addListener('keyboardDidShow', ({ endCoordinates }) =>
      listener(endCoordinates.height),
    );
    return () => subscription.remove();
  },
  onHide: (listener) => {
    const subscription = System.addListener('keyboardDidHide', () => listener());
    return () => subscription.remove();
  },
  dismiss: () => System.dismiss(),
} satisfies Keyboard;

import { Dimensions, type KeyboardEventName, type KeyboardMetrics, Keyboard as System } from 'react-native';

import type { Keyboard } from './types';

// Android's own height leaves out the bar with the system's buttons.
const frameOf = ({ screenY }: KeyboardMetrics) => ({
  top: screenY,
  height: Dimensions.get('screen').height - screenY,
});

const listen = (name: KeyboardEventName, listener: Parameters<typeof System.addListener>[1]) => {
  const subscription = System.addListener(name, listener);
  return () => subscription.remove();
};

export const keyboard = {
  onShow: (listener) => listen('keyboardDidShow', ({ endCoordinates }) => listener(frameOf(endCoordinates))),
  onMove: (listener) =>
    listen('keyboardWillChangeFrame', ({ startCoordinates, endCoordinates }) =>
      listener(frameOf(endCoordinates), startCoordinates?.screenY ?? endCoordinates.screenY),
    ),
  onHide: (listener) => listen('keyboardDidHide', () => listener()),
  dismiss: () => System.dismiss(),
  isComposing: (_event) => false,
} satisfies Keyboard;

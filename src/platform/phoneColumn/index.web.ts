import { Dimensions } from 'react-native';

import type { PhoneColumn } from './types';

const WIDTH = 480;
const hasMouse = globalThis.matchMedia?.('(hover: hover) and (pointer: fine)').matches ?? false;

export const phoneColumn: PhoneColumn = {
  size: () => {
    const { width, height } = Dimensions.get('window');
    return { width: hasMouse ? Math.min(width, WIDTH) : width, height };
  },
  left: () => (Dimensions.get('window').width - phoneColumn.size().width) / 2,
  column: hasMouse ? { width: '100%', maxWidth: WIDTH, alignSelf: 'center' } : {},
};

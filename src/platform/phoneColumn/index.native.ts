import { Dimensions } from 'react-native';

import type { PhoneColumn } from './types';

export const phoneColumn: PhoneColumn = {
  size: () => Dimensions.get('window'),
  left: () => 0,
  column: {},
};

import { Dimensions } from 'react-native';

import type { PhoneColumn } from './phoneColumn.types';

export const phoneColumn: PhoneColumn = {
  size: () => Dimensions.get('window'),
  column: {},
  surroundings: {},
};

import { Share as Sheet } from 'react-native';

import type { Share } from './types';

export const share: Share = async (text) => {
  await Sheet.share({ message: text });
};

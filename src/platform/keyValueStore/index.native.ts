import Storage from 'expo-sqlite/kv-store';

import { withReadAhead } from './readAhead';
import { withSubstitute } from './substitute';

export const keyValueStore = withReadAhead(
  withSubstitute({
    getItem: (key) => Storage.getItem(key),
    setItem: (key, text) => Storage.setItem(key, text),
    removeItem: async (key) => {
      await Storage.removeItem(key);
    },
  }),
);

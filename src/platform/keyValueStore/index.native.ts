import Storage from 'expo-sqlite/kv-store';

import { withReadAhead } from './readAhead';

export const keyValueStore = withReadAhead({
  getItem: (key) => Storage.getItem(key),
  setItem: (key, text) => Storage.setItem(key, text),
  removeItem: async (key) => {
    await Storage.removeItem(key);
  },
});

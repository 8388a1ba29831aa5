import Storage from 'expo-sqlite/kv-store';

import type { KeyValueStore } from './types';

export const keyValueStore = {
  getItem: (key) => Storage.getItem(key),
  setItem: (key, text) => Storage.setItem(key, text),
  removeItem: async (key) => {
    await Storage.removeItem(key);
  },
} satisfies KeyValueStore;

import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

import type { Secrets } from './types';

export const secrets = {
  read: (key) => getItemAsync(key),
  write: (key, text) => setItemAsync(key, text),
  remove: (key) => deleteItemAsync(key),
} satisfies Secrets;

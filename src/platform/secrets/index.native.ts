import { AFTER_FIRST_UNLOCK, deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

import type { Secrets } from './types';

export const secrets = {
  read: (key) => getItemAsync(key),
  // Tokens are renewed while the phone is locked, too. An entry keeps the setting with which it was first written.
  write: (key, text) => setItemAsync(key, text, { keychainAccessible: AFTER_FIRST_UNLOCK }),
  remove: (key) => deleteItemAsync(key),
} satisfies Secrets;

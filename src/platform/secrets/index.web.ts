import { keyValueStore } from '#/platform/keyValueStore';
import type { Secrets } from './types';

/** A browser has no keychain: the texts lie beside the others. */
export const secrets = {
  read: (key) => keyValueStore.getItem(`secret.${key}`),
  write: (key, text) => keyValueStore.setItem(`secret.${key}`, text),
  remove: (key) => keyValueStore.removeItem(`secret.${key}`),
} satisfies Secrets;

import type { KeyValueStore } from './types';

/** Adds `readAhead` to a store. A text that was read ahead serves the first question for it, unless it has changed since. */
export function withReadAhead(store: Omit<KeyValueStore, 'readAhead'>): KeyValueStore {
  const ahead = new Map<string, Promise<string | null>>();
  const take = (key: string) => {
    const text = ahead.get(key);
    ahead.delete(key);
    return text;
  };
  return {
    ...store,
    readAhead(keys) {
      for (const key of keys) {
        const text = store.getItem(key);
        // Whoever asks for it hears of the failure.
        text.catch(() => {});
        ahead.set(key, text);
      }
    },
    getItem: (key) => take(key) ?? store.getItem(key),
    setItem(key, text) {
      take(key);
      return store.setItem(key, text);
    },
    removeItem(key) {
      take(key);
      return store.removeItem(key);
    },
  };
}

import { Logger } from '#/common/Logger';
import type { KeyValueStore } from './types';

type Store = Omit<KeyValueStore, 'readAhead'>;

/** Adds `goWithout` and `lacks` to a store. What the device holds under a key that can't be read isn't written over. */
export function withSubstitute(store: Omit<Store, 'goWithout' | 'lacks'>): Store {
  let isOn = false;
  const instead = new Map<string, string | null>();
  const getItem = async (key: string) => {
    if (!instead.has(key))
      try {
        return await store.getItem(key);
      } catch (error) {
        if (!isOn) throw error;
        instead.set(key, null);
      }
    return instead.get(key) ?? null;
  };
  return {
    goWithout() {
      isOn = true;
    },
    lacks: (key) => instead.has(key),
    getItem,
    setItem: async (key, text) => {
      // Nobody may have asked for it yet: the next user's sign-in sets the last one's homework aside.
      if (isOn) await getItem(key);
      if (instead.has(key)) instead.set(key, text);
      else await store.setItem(key, text);
    },
    removeItem: async (key) => {
      if (!instead.has(key)) return store.removeItem(key);
      instead.set(key, null);
      // Whoever has signed out stays so when the store can be read again.
      await store.removeItem(key).catch(Logger.log);
    },
  };
}

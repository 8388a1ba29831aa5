import { expect, test } from 'vitest';

import { keyValueStore } from '#/platform/keyValueStore';
import { withSubstitute } from './substitute';

test('a text that was read ahead serves one question, and none once it has changed', async () => {
  const { readAhead, getItem, setItem, removeItem } = keyValueStore;
  const keys = ['asked', 'changed', 'removed', 'missing'];
  for (const key of keys.slice(0, 3)) await setItem(key, 'old');
  readAhead(keys);
  await setItem('changed', 'new');
  await removeItem('removed');
  expect(await Promise.all(keys.map(getItem))).toEqual(['old', 'new', null, null]);
  await setItem('asked', 'new');
  expect(await getItem('asked')).toBe('new');
});

test('who goes without a store that can’t be read keeps what is done meanwhile, and writes nothing over', async () => {
  const kept = new Map([
    ['damaged', 'old'],
    ['damaged, too', 'old'],
  ]);
  const store = withSubstitute({
    getItem: async (key) => {
      if (kept.get(key) === 'old') throw new Error('database disk image is malformed');
      return kept.get(key) ?? null;
    },
    setItem: async (key, text) => void kept.set(key, text),
    removeItem: async (key) => void kept.delete(key),
  });
  await expect(store.getItem('damaged')).rejects.toThrow('malformed');
  store.goWithout();
  expect(await store.getItem('damaged')).toBeNull();
  for (const key of ['damaged', 'damaged, too', 'whole']) await store.setItem(key, 'new');
  expect(await store.getItem('damaged')).toBe('new');
  expect(['damaged', 'whole'].map(store.lacks)).toEqual([true, false]);
  expect([...kept]).toEqual([
    ['damaged', 'old'],
    ['damaged, too', 'old'],
    ['whole', 'new'],
  ]);
  await store.removeItem('damaged');
  expect([await store.getItem('damaged'), kept.has('damaged')]).toEqual([null, false]);
});

import { expect, test } from 'vitest';

import { keyValueStore } from '#/platform/keyValueStore';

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

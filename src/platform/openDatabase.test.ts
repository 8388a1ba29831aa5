import { forceCloseDatabase } from 'fake-indexeddb';
import { expect, test, vi } from 'vitest';

import { oneTab } from '#/platform/oneTab';
import { system } from '#/platform/system';
import { openDatabase } from './openDatabase';

const { isBrowser } = system;

test.runIf(isBrowser)('a closed database is opened anew once, for all who were refused', async () => {
  const begin = openDatabase('refused', 'texts');
  const { db } = await begin();
  db.close();
  const open = vi.spyOn(indexedDB, 'open');
  await Promise.all([begin(), begin()]);
  expect(open).toHaveBeenCalledOnce();
});

test.runIf(isBrowser)(
  'a tab that another one has taken over from writes nothing once it wakes up',
  async () => {
    const begin = openDatabase('asleep', 'texts');
    const { db } = await begin();
    db.close();
    const turn = vi.spyOn(oneTab, 'turn').mockReturnValue(new Promise(() => {}));
    const begun = vi.fn();
    void begin().then(begun);
    await vi.waitFor(() => expect(turn).toHaveBeenCalled());
    expect(begun).not.toHaveBeenCalled();
  },
);

test.runIf(isBrowser).each([
  ['can be had', 60, true, 1],
  ['can’t be had', 60, false, 0],
  ['has only just started', 50, true, 0],
])('where a closed database can’t be opened, and the page %s', async (_, age, ok, restarts) => {
  const begin = openDatabase('lost', 'texts');
  const { db } = await begin();
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  vi.stubGlobal('fetch', async () => ({ ok }));
  vi.spyOn(indexedDB, 'open').mockImplementation(() => {
    throw new Error('Connection to Indexed Database server lost');
  });
  vi.useFakeTimers({ now: performance.timeOrigin + age * 1000 });
  forceCloseDatabase(db as never);
  await vi.advanceTimersByTimeAsync(1000);
  expect(reload).toHaveBeenCalledTimes(restarts);
});

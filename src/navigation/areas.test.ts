import { expect, test, vi } from 'vitest';

import { Logger } from '#/common/Logger';
import { areaOf, fetchRest } from './areas';

const { fetchIcons } = vi.hoisted(() => ({ fetchIcons: vi.fn(async () => {}) }));
vi.mock('#/platform/icons', () => ({ fetchIcons }));
vi.mock('#/platform/pinyin', () => ({ pinyin: { ready: async () => {} } }));
vi.mock('./afterStart', () => ({
  onceStarted: (work: () => void) => work() ?? work,
}));
for (const area of ['study', 'account', 'conversation', 'plazzo'])
  vi.doMock(`./areas/${area}`, () => ({ screens: {} }));

test('what the start has left out comes later, though the line fails at first', async () => {
  vi.useFakeTimers();
  vi.spyOn(Logger, 'log').mockReturnValue();
  fetchIcons.mockRejectedValueOnce(new Error('12000ms timeout exceeded'));
  const stop = fetchRest();
  await vi.advanceTimersByTimeAsync(1000);
  expect(areaOf('screens.homework.default').here).toBeUndefined();
  await vi.advanceTimersByTimeAsync(5000);
  await vi.waitFor(() => expect(areaOf('screens.plazzo.default').here).toBeDefined());
  stop();
});

import { expect, test, vi } from 'vitest';

import { system } from '#/platform/system';

test.runIf(system.isBrowser).each([
  ['that sleeps is taken over from', 'TimeoutError', false],
  ['that sleeps is taken over from, also where the end of patience has another name', 'AbortError', false],
  ['that may store nothing works all the same', 'SecurityError', true],
])('a tab %s: %s', async (_, name, isForbidden) => {
  const request = async (_: string, { steal }: LockOptions, work: () => Promise<void>) => {
    if (!steal || isForbidden) throw new DOMException('', name);
    return work();
  };
  vi.stubGlobal('navigator', { locks: { request } });
  vi.resetModules();
  const { oneTab } = await import('#/platform/oneTab');
  const told = vi.fn();
  void oneTab.turn().then(told);
  await vi.waitFor(() => expect(told).toHaveBeenCalled());
});

test.runIf(system.isBrowser).each([
  ['starts anew where nobody has it', [], 1],
  ['says so where another tab has it', [{ name: 'the tab that works' }], 0],
])('a page that has lost its turn %s', async (_, held, restarts) => {
  const request = async (_name: string, _options: LockOptions, work: () => Promise<void>) => {
    void work();
    throw new DOMException('', 'AbortError');
  };
  vi.stubGlobal('navigator', { locks: { request, query: async () => ({ held }) } });
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  vi.resetModules();
  const { oneTab } = await import('#/platform/oneTab');
  const asked = vi.fn();
  void oneTab.asked.then(asked);
  await vi.waitFor(() => expect([...reload.mock.calls, ...asked.mock.calls]).toHaveLength(1));
  expect(reload).toHaveBeenCalledTimes(restarts);
});

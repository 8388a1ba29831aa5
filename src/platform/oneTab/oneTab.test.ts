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

import { expect, test, vi } from 'vitest';

import { system } from '#/platform/system';

test.runIf(system.isBrowser).each(['TimeoutError', 'AbortError'])(
  'a tab that sleeps is taken over from, also where the browser calls the end of patience %s',
  async (name) => {
    const request = async (_: string, { steal }: LockOptions, work: () => Promise<void>) => {
      if (!steal) throw new DOMException('', name);
      return work();
    };
    vi.stubGlobal('navigator', { locks: { request } });
    vi.resetModules();
    const { oneTab } = await import('#/platform/oneTab');
    const told = vi.fn();
    void oneTab.turn().then(told);
    await vi.waitFor(() => expect(told).toHaveBeenCalled());
  },
);

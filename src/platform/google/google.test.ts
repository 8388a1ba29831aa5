import { expect, test, vi } from 'vitest';

import { google } from '#/platform/google';

test('the second student on a phone is asked for an account, too', async () => {
  const accounts = ['Li', 'Wang'];
  vi.stubGlobal('__platform', { google: { signIn: () => ({ idToken: accounts.shift() }) } });
  google.configure({ webClientId: 'w', iosClientId: 'i', offlineAccess: false });
  expect([await google.signIn(), await google.signIn()]).toEqual([{ idToken: 'Li' }, { idToken: 'Wang' }]);
});

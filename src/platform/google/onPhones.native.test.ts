import { expect, test, vi } from 'vitest';

import { Logger } from '#/common/Logger';
import { google } from './index.native';

/** The kit remembers who has signed in, and asks nobody else until it was told to forget. */
const kit = vi.hoisted(() => {
  let account: string | undefined;
  return {
    accounts: ['Li', 'Wang'],
    isOffline: false,
    signIn: async () => {
      account ??= kit.accounts.shift();
      return { type: 'success', data: { idToken: account } };
    },
    async signOut() {
      if (kit.isOffline) throw new Error('8: INTERNAL_ERROR');
      account = undefined;
    },
  };
});
vi.mock('@react-native-google-signin/google-signin', () => ({
  GoogleSignin: kit,
  statusCodes: {},
  isErrorWithCode: () => false,
}));

test('the second student on a phone is asked for an account, too', async () => {
  expect(await google.signIn()).toEqual({ idToken: 'Li' });
  expect(await google.signIn()).toEqual({ idToken: 'Wang' });
  vi.spyOn(Logger, 'log').mockReturnValue();
  kit.isOffline = true;
  expect(await google.signIn()).toEqual({ idToken: 'Wang' });
});

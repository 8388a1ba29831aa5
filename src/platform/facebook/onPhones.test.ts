import { expect, test, vi } from 'vitest';

import { facebook } from './index.native';

const happened: string[] = [];
const allow = vi.hoisted(() => vi.fn());
vi.mock('expo-tracking-transparency', () => ({ requestTrackingPermissionsAsync: allow }));
vi.mock('react-native-fbsdk-next', () => ({
  Settings: {
    initializeSDK: () => void happened.push('wakes'),
    setAdvertiserTrackingEnabled: async () => void happened.push('may track'),
  },
  LoginManager: {
    logOut: () => void happened.push('forgets the last one'),
    async logInWithPermissions() {
      happened.push('signs in');
      return { isCancelled: false };
    },
  },
}));

test('who refuses what the kit needs is told so, and isn’t sent to sign in for nothing', async () => {
  allow.mockResolvedValueOnce({ granted: false });
  await expect(facebook.logIn([])).rejects.toThrow(/^Facebook works only if you allow/);
  expect(happened).toEqual([]);
  allow.mockResolvedValueOnce({ granted: true });
  await facebook.logIn([]);
  expect(happened).toEqual(['wakes', 'may track', 'forgets the last one', 'signs in']);
});

import { expect, test, vi } from 'vitest';

import { facebook } from './index.native';

const happened: string[] = [];
const allow = vi.hoisted(() => vi.fn());
const requireOptionalNativeModule = vi.hoisted(() => vi.fn((): object | null => ({})));
vi.mock('expo', () => ({ requireOptionalNativeModule }));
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

test('an iPhone’s app that is built without Facebook has a text for who presses its button', async () => {
  requireOptionalNativeModule.mockReturnValueOnce(null);
  await expect(facebook.logIn([])).rejects.toThrow('Something went wrong');
});

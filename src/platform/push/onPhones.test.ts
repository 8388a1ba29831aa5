import { expect, test, vi } from 'vitest';

import { push } from './index.native';

const { Notifications, User } = vi.hoisted(() => ({
  Notifications: {
    requestPermission: async () => false,
    getPermissionAsync: async () => false,
    addEventListener: vi.fn<(event: string, listener: (isGranted: boolean) => void) => void>(),
  },
  User: { pushSubscription: { optIn: vi.fn(), optOut() {} } },
}));
vi.mock('jpush-react-native', () => ({ default: {} }));
vi.mock('react-native-onesignal', () => ({
  LogLevel: {},
  OneSignal: {
    initialize() {},
    Debug: { setLogLevel() {}, setAlertLevel() {} },
    Notifications,
    User,
  },
}));

test('who has refused notices isn’t asked again, and gets them once he allows them in the settings', async () => {
  const { optIn } = User.pushSubscription;
  const allow = () => {
    for (const [event, listener] of Notifications.addEventListener.mock.calls)
      if (event === 'permissionChange') listener(true);
  };
  push.oneSignal.init('app');
  push.oneSignal.setSubscription(true);
  await new Promise((done) => setTimeout(done));
  // It would ask him.
  expect(optIn).not.toHaveBeenCalled();
  allow();
  expect(optIn).toHaveBeenCalledOnce();
  push.oneSignal.setSubscription(false);
  allow();
  expect(optIn).toHaveBeenCalledOnce();
});

import { afterEach, expect, test, vi } from 'vitest';

import type { AppState } from '#/platform/appLife/types';
import { happen } from '#/platform/standIns';
import { system } from '#/platform/system';

const kit = vi.hoisted(() => ({
  isEnabled: true,
  isEmbeddedLaunch: false,
  checkForUpdateAsync: vi.fn(async () => ({ isAvailable: true, isRollBackToEmbedded: false })),
  fetchUpdateAsync: vi.fn(async () => ({ isNew: true, isRollBackToEmbedded: false })),
  reloadAsync: vi.fn(async () => {}),
}));
vi.mock('expo-updates', () => kit);

/** Starts the app. */
async function start() {
  vi.resetModules();
  vi.useFakeTimers();
  const { appLife } = await import('#/platform/appLife');
  const listeners = new Set<(state: AppState) => void>();
  vi.spyOn(appLife, 'onChange').mockImplementation((listener) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  });
  const { updates } = await import('./index.native');
  updates.watch();
  /** Gives how often a version was fetched, and began, so far. */
  const pass = async (...events: (AppState | (() => void))[]) => {
    for (const event of events)
      if (typeof event === 'function') event();
      else for (const listener of [...listeners]) listener(event);
    await vi.advanceTimersByTimeAsync(1_000);
    return [kit.fetchUpdateAsync, kit.reloadAsync].map(({ mock }) => mock.calls.length);
  };
  return { pass, ...(await import('./holds')), ...(await import('#/platform/permissions')) };
}
afterEach(() => void vi.clearAllMocks());

test('a new version begins when the app comes back, not when a dialog of the phone closes', async () => {
  const { pass, whileAsking, holdUpdates } = await start();
  let answer = () => {};
  void whileAsking(new Promise<void>((done) => (answer = done)));
  expect(await pass('background')).toEqual([0, 0]);
  answer();
  expect(await pass('active')).toEqual([1, 0]);
  void whileAsking(new Promise<void>((done) => (answer = done)));
  expect(await pass('background')).toEqual([1, 0]);
  answer();
  expect(await pass('active')).toEqual([1, 0]);
  expect(await pass('inactive', 'active')).toEqual([1, 0]);
  const leaveExercise = holdUpdates();
  expect(await pass('background', 'active')).toEqual([1, 0]);
  leaveExercise();
  expect(await pass('background', 'inactive', 'active')).toEqual([1, 1]);
});

test.skipIf(system.isBrowser)('nor behind who has allowed something in the phone’s settings', async () => {
  const { pass, permissions } = await start();
  expect(await pass('background', 'active')).toEqual([1, 0]);
  permissions.openSettings();
  expect(await pass('background', 'active')).toEqual([1, 0]);
  expect(await pass('background', 'active')).toEqual([1, 1]);
});

test.each([
  ['notice', { additionalData: { type: 4 }, opened: true }],
  ['link', 'https://school.example/CallUpApp.aspx?callUpApp=4&action=joinroom&roomno=1'],
] as const)('nor where a %s leads, told by the phone before the return or after', async (name, detail) => {
  const { pass } = await start();
  const { NotificationHelper } = await import('#/services/notification/NotificationHelper');
  const { CallUpLinkHandler } = await import('#/services/callUp/CallUpLinkHandler');
  NotificationHelper.subscribe(() => {});
  CallUpLinkHandler.initialize();
  const call = () => happen(name, detail);
  expect(await pass('background', 'active')).toEqual([1, 0]);
  expect(await pass('background', call, 'active')).toEqual([1, 0]);
  expect(await pass('background', 'active', call)).toEqual([1, 0]);
  // Android sends an app that is in front away for a moment, and tells of the notice before or in between.
  expect(await pass(call, 'background', 'active')).toEqual([1, 0]);
  expect(await pass('background', 'active', call, 'background', 'active')).toEqual([1, 0]);
  expect(await pass('background', 'active')).toEqual([1, 1]);
  NotificationHelper.unsubscribe(() => {});
  CallUpLinkHandler.uninitialize();
});

test('a version that was called back is left, but not the one that the app was built with', async () => {
  kit.checkForUpdateAsync.mockResolvedValue({ isAvailable: false, isRollBackToEmbedded: true });
  kit.fetchUpdateAsync.mockResolvedValue({ isNew: false, isRollBackToEmbedded: true });
  const { pass } = await start();
  await pass('background', 'active');
  expect(await pass('background', 'active')).toEqual([1, 1]);
  kit.isEmbeddedLaunch = true;
  const { pass: passAnew } = await start();
  await passAnew('background', 'active');
  expect(await passAnew('background', 'active')).toEqual([1, 1]);
});

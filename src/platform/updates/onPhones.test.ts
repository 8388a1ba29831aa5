import { expect, test, vi } from 'vitest';

import { appLife } from '#/platform/appLife';
import type { AppState } from '#/platform/appLife/types';
import { permissions } from '#/platform/permissions';
import { system } from '#/platform/system';
import { holdUpdates, whileAsking } from './holds';
import { updates } from './index.native';

const kit = vi.hoisted(() => ({
  isEnabled: true,
  checkForUpdateAsync: vi.fn(async () => ({ isAvailable: true })),
  fetchUpdateAsync: vi.fn(async () => ({ isNew: true })),
  reloadAsync: vi.fn(async () => {}),
}));
vi.mock('expo-updates', () => kit);

function watch() {
  const listeners = new Set<(state: AppState) => void>();
  vi.spyOn(appLife, 'onChange').mockImplementation((listener) => {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  });
  updates.watch();
  /** Gives how often a version was fetched, and began, so far. */
  return async (...states: AppState[]) => {
    for (const state of states) for (const listener of [...listeners]) listener(state);
    await new Promise((done) => setTimeout(done));
    return [kit.fetchUpdateAsync, kit.reloadAsync].map(({ mock }) => mock.calls.length);
  };
}

test('a new version begins when the app comes back, not when a dialog of the phone closes', async () => {
  const pass = watch();
  let answer = () => {};
  void whileAsking(new Promise<void>((done) => (answer = done)));
  expect(await pass('background')).toEqual([0, 0]);
  answer();
  expect(await pass('active')).toEqual([0, 0]);
  expect(await pass('inactive', 'active')).toEqual([0, 0]);
  expect(await pass('inactive', 'background', 'active')).toEqual([1, 0]);
  expect(await pass('inactive', 'active')).toEqual([1, 0]);
  const leaveRoom = holdUpdates();
  expect(await pass('background', 'active')).toEqual([1, 0]);
  leaveRoom();
  expect(await pass('background', 'inactive', 'active')).toEqual([1, 1]);
});

test.skipIf(system.isBrowser)('nor behind who has allowed something in the phone’s settings', async () => {
  const pass = watch();
  permissions.openSettings();
  expect(await pass('background', 'active')).toEqual([1, 1]);
  expect(await pass('background', 'active')).toEqual([1, 2]);
});

import { expect, test, vi } from 'vitest';

import { appLife } from '#/platform/appLife';
import type { AppState } from '#/platform/appLife/types';
import { holdUpdates, whileAsking } from './holds';
import { updates } from './index.native';

const kit = vi.hoisted(() => ({
  isEnabled: true,
  checkForUpdateAsync: vi.fn(async () => ({ isAvailable: true })),
  fetchUpdateAsync: vi.fn(async () => ({ isNew: true })),
  reloadAsync: vi.fn(async () => {}),
}));
vi.mock('expo-updates', () => kit);

test('a new version begins when the app comes back, not when a dialog of the phone closes', async () => {
  let tell = (_: AppState) => {};
  vi.spyOn(appLife, 'onChange').mockImplementation((listener) => {
    tell = listener;
    return () => {};
  });
  updates.watch();
  const pass = async (...states: AppState[]) => {
    for (const state of states) tell(state);
    await new Promise((done) => setTimeout(done));
    return [kit.fetchUpdateAsync, kit.reloadAsync].map(({ mock }) => mock.calls.length);
  };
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

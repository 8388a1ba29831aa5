import '#/assemble';

import { expect, test, vi } from 'vitest';

import { ApiClient } from '#/services/apiClient/ApiClient';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { SessionHelper } from '#/store/session/SessionHelper';

test('registers the phone for whoever uses it, never for an administrator', async () => {
  vi.useFakeTimers();
  StoreManager.store = undefined;
  const { dispatch } = StoreManager.getStore();
  let calls: string[] = [];
  vi.spyOn(ApiClient, 'get').mockImplementation((path) => {
    const operation = path.replace(/\/default\/(.*)appsubscription/, '$1');
    calls.push(`${operation} with ${SessionHelper.get('authorization')?.accessToken}`);
  });
  const signIn = (id: string, way = 'loginSuccess') => {
    const data = { user: { id }, authorization: { accessToken: `${id}’s token` } };
    dispatch({ type: `screens.account.login.${way}`, data });
  };
  const settle = async () => {
    await vi.advanceTimersByTimeAsync(200);
    const settled = calls;
    calls = [];
    return settled;
  };

  signIn('boss', 'adminLoginSuccess');
  expect(await settle()).toEqual([]);
  signIn('ann');
  expect(await settle()).toEqual(['register with ann’s token']);
  signIn('ann');
  expect(await settle()).toEqual([]);
  const boss = SessionHelper.get('superAdminBackupData') ?? {
    user: null,
    userId: 'boss',
    authorization: null,
  };
  dispatch(SessionActions.switchBackToSuperAdmin(boss));
  expect(await settle()).toEqual(['unregister with ann’s token']);

  signIn('ann');
  dispatch(SessionActions.switchBackToSuperAdmin(boss));
  expect(await settle()).toEqual([]);
  signIn('ann');
  await settle();
  signIn('ben');
  expect(await settle()).toEqual(['register with ben’s token']);
  dispatch(SessionActions.logoutSuperAdmin());
  expect(await settle()).toEqual(['unregister with ben’s token']);
});

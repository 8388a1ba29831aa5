import { act, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { NavigationService } from '#/navigation/NavigationService';
import { back, navigate } from '#/navigation/router';
import { keyValueStore } from '#/platform/keyValueStore';
import { offlineDocument } from '#/services/homework/store/offlineDocument';
import { SessionActionTypes } from '#/store/session/actionTypes';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { AppLoadService } from '../splash/AppLoadService';
import { splash } from '../splash/reducer';
import { DefaultScreen } from './DefaultScreen';

const RECORD = 'STORAGE_KEY';
const LOGIN = 'screens.account.login';
const viewed = JSON.stringify({ isAppIntroductionViewed: true });
const start = (answers = {}) =>
  openScreen(DefaultScreen, {
    userId: null,
    answers: { '/app/load': {}, '/web/app/getCountryCode': 'US', ...answers },
  });
const expectRoute = (name: string) =>
  waitFor(() => expect(NavigationService.getCurrentScreenRouterName()).toBe(name));

test.each([
  ['a record of other things', JSON.stringify({ other: 1 }), { other: 1, isAppIntroductionViewed: true }],
  ['a record that nobody can read', '{"other', { isAppIntroductionViewed: true }],
])('the introduction comes before the first sign-in, once: %s', async (_, text, record) => {
  await keyValueStore.setItem(RECORD, text);
  const { findByText, unmount } = await start();
  (await findByText('Enjoy App')).click();
  await expectRoute(LOGIN);
  expect(JSON.parse((await keyValueStore.getItem(RECORD)) ?? '')).toEqual(record);
  unmount();
  const { queryByText } = await start();
  await expectRoute(LOGIN);
  expect(queryByText('Enjoy App')).toBeNull();
});

test.each(['getItem', 'setItem'] as const)(
  'who has a full device passes the introduction all the same, and learns why it comes again: %s',
  async (name) => {
    await keyValueStore.removeItem(RECORD);
    const work = keyValueStore[name] as (...given: string[]) => Promise<never>;
    vi.spyOn(keyValueStore, name).mockImplementation((...given: string[]) =>
      [RECORD, 'SESSION_STORAGE_KEY'].includes(given[0] ?? '')
        ? Promise.reject(new Error('database or disk is full'))
        : work(...given),
    );
    const { findByText } = await start();
    (await findByText('Enjoy App')).click();
    await expectRoute(LOGIN);
    await findByText('No space is left on this device.');
  },
);

const storeSession = async (userId: string) => {
  await keyValueStore.setItem(RECORD, viewed);
  const session = { userId, user: { id: userId }, authorization: { accessToken: 'a', refreshToken: 'r' } };
  await keyValueStore.setItem('SESSION_STORAGE_KEY', JSON.stringify(session));
};

test('without a network a student goes to the homework on the device, and enters once back from there', async () => {
  await storeSession('student');
  const load = vi.spyOn(AppLoadService, 'loadAppLater').mockImplementation(() => {});
  const { store, getByText } = await start();
  await vi.waitFor(() => expect(load).toHaveBeenCalled());
  const [tell, fail] = load.mock.calls[0] ?? [];
  act(() => fail?.({ code: -102, message: 'Network not available' }));
  await expectRoute('screens.offline.offlineHome');
  getByText('Reload');

  act(() => void store.dispatch(navigate('screens.offline.offlineManageHome')));
  act(() => tell?.({}));
  await new Promise((done) => void setTimeout(done, 80));
  await expectRoute('screens.offline.offlineManageHome');
  act(() => void store.dispatch(back()));
  await expectRoute('navigators.main');
});

test.each([
  ['student', 'navigators.main'],
  ['guest', LOGIN],
])('the stored session of "%s" leads to %s', async (userId, route) => {
  await storeSession(userId);
  await start();
  await expectRoute(route);
});

const tired = () => Promise.reject(new Error('The disk is tired.'));
test.each([
  [
    'who is signed in',
    () => {
      const getItem = keyValueStore.getItem;
      vi.spyOn(keyValueStore, 'getItem').mockImplementation((key) =>
        key === 'SESSION_STORAGE_KEY' ? tired() : getItem(key),
      );
    },
  ],
  ['the stored homework', () => vi.spyOn(offlineDocument, 'read').mockImplementationOnce(tired)],
])('tells that %s can’t be read, and goes on without it', async (_, breakDisk) => {
  await keyValueStore.setItem(RECORD, viewed);
  breakDisk();
  const { findByText } = await start();
  await findByText('The disk is tired.');
  await expectRoute(LOGIN);
});

test('without settings the app waits at "Reload"; a late second answer moves nobody', async () => {
  await keyValueStore.setItem(RECORD, viewed);
  let isClosed = true;
  const load = () => {
    if (isClosed) throw new Refusal(7, 'The school is closed.');
    return {};
  };
  const { findByText, getByText, queryByText, store, settle } = await start({ '/app/load': load });
  await findByText('Page load failed. Reason: The school is closed. Code: 7');
  expect(NavigationService.getCurrentScreenRouterName()).toBe('screens.default');
  isClosed = false;
  getByText('The school is closed.');
  getByText('Reload').click();
  await expectRoute(LOGIN);
  expect(queryByText('The school is closed.')).toBeNull();

  store.dispatch(navigate('screens.account.register'));
  const { SUCCESS: type, ASYNC: parentType } = splash.steps.loadScreenView;
  store.dispatch({ type, parentType, data: {} });
  await settle();
  await new Promise((done) => void setTimeout(done, 80));
  expect(NavigationService.getCurrentScreenRouterName()).toBe('screens.account.register');
});

test('a session that ends during the start leads to the sign-in, with the settings', async () => {
  await keyValueStore.setItem(RECORD, viewed);
  let isRefused = true;
  const load = () => {
    if (isRefused) throw new Refusal(403);
    return { siteBase: 'https://school.test' };
  };
  const { findByText, store } = await start({ '/app/load': load });
  await findByText('Reload');
  isRefused = false;
  store.dispatch({ type: SessionActionTypes.LOGOUT_SUCCESS });
  await expectRoute(LOGIN);
  expect(store.getState().appNav.routes).toHaveLength(2);
  expect(AppConfig.SITE_BASE).toBe('https://school.test');
});

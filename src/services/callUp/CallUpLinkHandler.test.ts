import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { navigate, reset } from '#/navigation/router';
import { links } from '#/platform/links';
import { happen } from '#/platform/standIns';
import { StoreManager } from '#/store/StoreManager';
import { SessionHelper } from '#/store/session/SessionHelper';
import { CallUpLinkHandler } from './CallUpLinkHandler';

const MAIN = 'navigators.main';
const ROOMS = 'screens.plazzo.default';
const link = (query: string) => `https://school.example/CallUpApp.aspx?${query}`;
const toRoom = (roomno: string) => link(`callUpApp=4&action=joinroom&roomno=${roomno}`);
const paramsOf = (roomno: string) => ({
  roomno,
  callUpParam: { fromCallUpApp: true, callUpType: 4, roomno },
});
const { getStore } = StoreManager;
const getScreens = () =>
  getStore()
    .getState()
    .appNav.routes.map(({ routeName, params }) => [routeName, params]);

beforeEach(() => {
  StoreManager.store = undefined;
  SessionHelper.set('userId', 'student');
  AppConfig.INITIAL_URL = '';
});
afterEach(() => CallUpLinkHandler.uninitialize());

test('opens the room list with the linked room, and no second list over it', () => {
  CallUpLinkHandler.initialize();
  getStore().dispatch(reset(MAIN));
  happen('link', toRoom('1%202'));
  expect(getScreens()).toEqual([
    [MAIN, undefined],
    [ROOMS, { navParams: paramsOf('1 2') }],
  ]);
  happen('link', toRoom('3'));
  expect(getScreens()).toEqual([
    [MAIN, undefined],
    [ROOMS, { navParams: paramsOf('1 2'), ...paramsOf('3') }],
  ]);
  CallUpLinkHandler.uninitialize();
  happen('link', toRoom('4'));
  expect(getScreens()[1]).toEqual([ROOMS, expect.objectContaining({ roomno: '3' })]);
});

test.each([
  '',
  'not a link',
  link(''),
  link('callUpApp=four&action=joinroom&roomno=1'),
  link('callUpApp=4&action=leaveroom&roomno=1'),
  link('callUpApp=4&action=joinroom&roomno='),
  link('callUpApp=4&action=joinroom&RoomNo=1'),
  link('callUpApp=2&email=a@b.c&expiration=1&token=x'),
])('ignores "%s"', (url) => {
  CallUpLinkHandler.initialize();
  getStore().dispatch(reset(MAIN));
  happen('link', url);
  expect(getScreens()).toEqual([[MAIN, undefined]]);
});

test('follows the link that started the app once the start is over, and once per run', async () => {
  vi.spyOn(links, 'initialUrl').mockResolvedValue(toRoom('1'));
  CallUpLinkHandler.initialize();
  await vi.waitFor(() => expect(AppConfig.INITIAL_URL).toBe(toRoom('1')));
  expect(getScreens()).toEqual([['screens.default', undefined]]);
  getStore().dispatch(reset(MAIN));
  expect(getScreens()).toEqual([
    [MAIN, undefined],
    [ROOMS, { navParams: paramsOf('1') }],
  ]);

  getStore().dispatch(reset(MAIN));
  CallUpLinkHandler.uninitialize();
  CallUpLinkHandler.initialize();
  await new Promise((done) => setTimeout(done));
  expect(getScreens()).toEqual([[MAIN, undefined]]);
});

test('follows the latest of several links that came during the start, and none without a user', () => {
  CallUpLinkHandler.initialize();
  happen('link', toRoom('1'));
  happen('link', toRoom('2'));
  getStore().dispatch(reset(MAIN));
  expect(getScreens()[1]).toEqual([ROOMS, { navParams: paramsOf('2') }]);

  getStore().dispatch(reset('screens.default'));
  happen('link', toRoom('3'));
  getStore().dispatch(reset('screens.account.login'));
  SessionHelper.set('userId', null);
  happen('link', toRoom('4'));
  expect(getScreens()).toEqual([['screens.account.login', undefined]]);
  getStore().dispatch(reset(MAIN));
  expect(getScreens()).toEqual([[MAIN, undefined]]);
});

test('a link to the room that is open leads nobody out of it', () => {
  CallUpLinkHandler.initialize();
  getStore().dispatch(reset(MAIN));
  const inRoom = ['screens.plazzo.room', { navParams: { room: { roomNo: 5 } } }] as const;
  getStore().dispatch(navigate(...inRoom));
  getStore().dispatch(navigate('screens.plazzo.roomSetting'));
  happen('link', toRoom('5'));
  expect(getScreens()).toEqual([[MAIN, undefined], inRoom, ['screens.plazzo.roomSetting', undefined]]);
  happen('link', toRoom('6'));
  expect(getScreens()).toContainEqual([ROOMS, { navParams: paramsOf('6') }]);
});

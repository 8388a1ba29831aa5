import { act, fireEvent } from '@testing-library/react';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { NavigationService } from '#/navigation/NavigationService';
import { keyValueStore } from '#/platform/keyValueStore';
import { permissions } from '#/platform/permissions';
import { ownDevices } from '#/platform/rtc/ownDevices';
import { MediaPermissions } from '#/services/rooms/MediaPermissions';
import { RoomMedia } from '#/services/rooms/RoomMedia';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { SessionHelper } from '#/store/session/SessionHelper';
import { type Sandbox, startSandbox } from '../../../../sandbox/server';
import { noNetwork, openScreen } from '../../../../test/openScreen';
import { remindOfFriends } from './invitation';
import { RoomScreen } from './RoomScreen';

let sandbox: Sandbox;
const leave = vi.fn();

beforeAll(async () => {
  sandbox = await startSandbox();
  AppConfig.ROOM_SERVER_URL = sandbox.url.replace('http', 'ws');
});
beforeEach(() => {
  sandbox.reset();
  leave.mockReset();
  vi.spyOn(NavigationService, 'leave').mockImplementation(leave);
  // Who has a microphone sits down at once in a room of his own.
  vi.spyOn(permissions, 'request').mockResolvedValue({ camera: false, microphone: false });
});
afterAll(() => sandbox.close());

const TEACHER = { roomId: 1, roomNo: 1001, ownerId: 'lin' };
const BATTLES = { roomId: 2, roomNo: 1008, ownerId: 'noor-1008' };
const OWN = { roomId: 3, roomNo: 1015, ownerId: 'student2' };

const open = async (room: typeof OWN, userId = 'student', password?: string) => {
  const answers = {
    // Its token comes late, and whether it comes or not.
    '/mobile/plazzo/loadscreenview': () => {
      SessionHelper.set('authorization', sandbox.authorize(userId));
      throw noNetwork;
    },
  };
  const view = await openScreen(RoomScreen, {
    answers,
    userId,
    routeName: 'screens.plazzo.room',
    navParams: { room: { roomType: 1, isFollowed: false, ...room }, password },
  });
  return { ...view, close: () => fireEvent.click(view.getByLabelText('Back')) };
};
const users = (roomNo: number) => sandbox.room(roomNo).users;
const enter = async (room: typeof OWN, userId?: string) => {
  const view = await open(room, userId);
  await view.findByText(/ Men$/);
  return view;
};

test.each([
  ['came in elsewhere', 'You are offline, user login on other place!'],
  ['blacklist', 'You are added to blacklist'],
  ['room closed', 'Owner leave room, room closed!'],
  ['room closed, no kick-out', 'Owner leave room, room closed!'],
  ['line lost', 'Disconnected with chat server!'],
] as const)('whoever is thrown out (%s) is told why, and leaves once', async (reason, message) => {
  const { findByText, close } = await enter(TEACHER);
  act(() => sandbox.expel('student', reason));
  await findByText(message);
  close();
  expect(leave).toHaveBeenCalledTimes(1);
  expect([RoomService.client, RoomService.users.size]).toEqual([undefined, 0]);
});

test('what lies over a room stays when the room ends, which goes when it is seen again', async () => {
  const { cover, findByText } = await enter(TEACHER);
  const close = vi.spyOn(NavigationService, 'close');
  const release = vi.spyOn(RoomMedia.prototype, 'release');
  await cover(true);
  act(() => sandbox.expel('student', 'room closed'));
  await expect.poll(() => RoomService.client).toBeUndefined();
  expect(leave).not.toHaveBeenCalled();
  expect(close.mock.lastCall?.[0]).toContain('screens.plazzo.noticeSetting');
  expect(release).toHaveBeenCalledTimes(1);
  await cover(false);
  expect(leave).toHaveBeenCalledTimes(1);
  await findByText('Owner leave room, room closed!');
});

test('a room that is taken away leaves nobody behind; one that was opened since stays', async () => {
  const { unmount } = await enter(TEACHER);
  unmount();
  await expect.poll(() => users(1001)).not.toContain('student');

  const first = await enter(TEACHER);
  RoomService.setRoomId(2);
  RoomService.setUserId('student');
  RoomService.setServer();
  first.unmount();
  await expect.poll(() => users(1008)).toContain('student');
  RoomService.closeClient();
  expect(leave).not.toHaveBeenCalled();
});

test('a refused join says why, and can be left at once', async () => {
  const { findByText, close } = await open({ ...OWN, roomId: 99 });
  await findByText('Invalid RoomID');
  close();
  expect(leave).toHaveBeenCalledTimes(1);
});

test('a room without sound and picture says so instead of connecting for ever', async () => {
  vi.spyOn(RoomMedia.prototype, 'start').mockRejectedValue('no engine');
  const { findByText, close } = await open(TEACHER);
  await findByText('Get room error, please retry later');
  close();
  expect(leave).toHaveBeenCalledTimes(1);
});

test('an owner is asked before the room closes for everybody', async () => {
  const { close, getByText, findByText } = await enter(OWN, 'student2');
  close();
  getByText('Are you sure to quit, room will be closed!');
  expect(users(1015)).toEqual(['student2']);
  fireEvent.click(getByText('OK'));
  close();
  await expect.poll(() => users(1015)).toEqual([]);
  await expect.poll(() => leave.mock.calls.length).toBe(1);
  await findByText('Talk');
});

test('whoever has a seat may leave only that, as long as people talk', async () => {
  const { close, getByText, queryByText } = await enter(TEACHER);
  vi.spyOn(RoomService, 'userVideo').mockReturnValue({ index: 5, userid: 'student', uin: 1, flags: 0 });
  close();
  getByText('Close MIC');
  act(() => RoomService.events.emit('onRoomInfo', { ...RoomService.info, roomType: 2 } as RoomInfo));
  expect(queryByText('Close MIC')).toBeNull();
});

test('a challenge waits while something else is asked, for as long as it can be taken up', async () => {
  vi.spyOn(MediaPermissions, 'checkPermission').mockResolvedValue(true);
  const launch = vi.spyOn(RoomService, 'launchPK').mockReturnValue();
  const { getByText, getByLabelText, findByText, queryByText, settle } = await enter(BATTLES);
  fireEvent.click(getByText('Launch PK'));
  await expect.poll(() => launch.mock.calls.length).toBe(1);
  fireEvent.click(getByLabelText('Invite Friends'));
  const challenge = { error: 1, message: 'alreadyPKUser1', user1: { uid: 'noor', name: 'Noor' } };
  act(() => launch.mock.lastCall?.[1](challenge));
  expect(queryByText(/^Noor launched PK/)).toBeNull();
  fireEvent.click(getByText('Cancel'));
  await findByText(/^Noor launched PK/);

  act(() =>
    RoomService.events.emit('onPKState', { ...RoomService.pkstate, state: RoomService.PK_STATE_READY }),
  );
  await settle();
  expect(queryByText(/^Noor launched PK/)).toBeNull();
});

test('a text that was refused comes back, unless another one has been begun', async () => {
  const { getByPlaceholderText, getByText, findByText, settle } = await enter(TEACHER);
  const field = getByPlaceholderText('Say a few words~') as HTMLInputElement;
  const type = (value: string) => fireEvent.change(field, { target: { value } });
  const refuse = vi.spyOn(RoomService, 'sendChatMsg');
  for (const [meanwhile, after] of [
    ['', '你好'],
    ['Well,', 'Well,'],
  ] as const) {
    type('你好');
    fireEvent.click(getByText('Send'));
    expect(field.value).toBe('');
    if (meanwhile) type(meanwhile);
    act(() => refuse.mock.lastCall?.[1]({ error: 1, message: 'banTextChat1Hour' }));
    await findByText('You are banned text chat for 1 hour!');
    await settle();
    expect(field.value).toBe(after);
  }
});

test('friends are mentioned once a day, in talk rooms only', async () => {
  vi.useFakeTimers({ now: new Date(2026, 4, 15, 12) });
  const show = vi.fn();
  const stay = async (isTalkRoom: boolean) => {
    const stop = remindOfFriends(() => isTalkRoom, show);
    vi.advanceTimersByTime(5 * 60_000);
    // The device's store takes a moment.
    for (let turn = 0; turn < 5; turn += 1) await keyValueStore.getItem('');
    stop();
    return show.mock.calls.length;
  };
  expect(await stay(false)).toBe(0);
  expect(await stay(true)).toBe(1);
  expect(await stay(true)).toBe(1);
  const nextMonth = new Date();
  nextMonth.setMonth(nextMonth.getMonth() + 1);
  vi.setSystemTime(nextMonth);
  expect(await stay(true)).toBe(2);
});

const RESULT = { user1: { name: 'Jun', score: 60 }, user2: { name: 'Mia', score: 60 } };

test('whoever is thrown out while a result is read learns it afterwards', async () => {
  const { findByText, queryByText } = await enter(TEACHER);
  act(() => RoomService.events.emit('onPKResult', RESULT));
  await findByText('DRAW');
  act(() => sandbox.expel('student', 'room closed'));
  await expect.poll(() => RoomService.client).toBeUndefined();
  expect([leave.mock.calls.length, queryByText(/room closed!/)]).toEqual([0, null]);
  fireEvent.click(await findByText('Go Back Room'));
  expect(leave).toHaveBeenCalledTimes(1);
  await findByText('Owner leave room, room closed!');
});

test('where only the owner launches battles, the next one begins when the result is closed', async () => {
  const request = vi.spyOn(permissions, 'request').mockResolvedValue({ camera: true, microphone: false });
  MediaPermissions.isRefused = false;
  vi.spyOn(ownDevices, 'enable').mockResolvedValue();
  const openSettings = vi.spyOn(permissions, 'openSettings').mockReturnValue();
  const { findByText, close, getByText } = await enter(OWN, 'student2');
  const battle = () => sandbox.room(1015).seats.map(({ userid }) => userid);
  RoomService.updateSetting({ key: 'roomType', value: 2 }, () => {});
  await findByText('Launch PK');
  // Refused once, the microphone isn't asked for again and again.
  await expect.poll(() => openSettings.mock.calls.length).toBe(1);
  await new Promise<void>((done) => RoomService.updateSetting({ key: 'notice', value: '!' }, () => done()));
  expect(openSettings).toHaveBeenCalledTimes(1);

  request.mockResolvedValue({ camera: true, microphone: true });
  fireEvent.click(getByText('Launch PK'));
  await findByText('Accept PK');
  expect(battle()).toEqual(['student2', '']);
  act(() => RoomService.events.emit('onPKResult', RESULT));
  RoomService.cancelPK({}, () => {});
  await expect.poll(battle).toEqual(['', '']);
  fireEvent.click(await findByText('Go Back Room'));
  await expect.poll(battle).toEqual(['student2', '']);
  fireEvent.click(await findByText('OK'));
  close();
  await findByText('Cancel PK and close room');
  fireEvent.click(getByText('OK'));
  await expect.poll(() => users(1015)).toEqual([]);
});

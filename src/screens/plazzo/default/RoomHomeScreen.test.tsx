import { act, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { RoomService } from '#/services/rooms/RoomService';
import { roomSteps } from '#/services/rooms/steps';
import type { RoomInfo } from '#/services/rooms/types';
import { type Answers, openScreen, Refusal } from '../../../../test/openScreen';
import { RoomHomeScreen } from './RoomHomeScreen';

const LIST = '/mobile/plazzo/getroomlist';

const roomOf = (roomNo: number, more: Partial<RoomInfo> = {}) =>
  ({
    roomId: roomNo - 1000,
    roomNo,
    name: `Room ${roomNo}`,
    notice: `Notice ${roomNo}`,
    roomType: 1,
    onlineCount: 2,
    ownerId: 'lin',
    isFollowed: false,
    needPassword: false,
    ...more,
  }) as RoomInfo;

type Filter = { pageIndex: number; roomNo?: string; followed?: number };
let rooms: RoomInfo[];
let refusesPage: number | undefined;
const answers: Answers = {
  '/mobile/app/loadscreenview': {},
  '/mobile/plazzo/follow': null,
  [LIST]: ({ pageIndex, roomNo, followed }: Filter) => {
    if (pageIndex === refusesPage) throw new Refusal(1);
    const found = rooms.filter(
      (room) => (!roomNo || String(room.roomNo) === String(roomNo)) && (!followed || room.isFollowed),
    );
    const page = found.slice(2 * (pageIndex - 1), 2 * pageIndex);
    // So the service may say that there is nothing.
    return { rooms: page.length > 0 ? page : null, totalCount: found.length };
  },
};
const open = (navParams?: object) =>
  openScreen(RoomHomeScreen, { answers, routeName: 'screens.plazzo.default', navParams: { ...navParams } });
const enter = vi.fn();

beforeEach(() => {
  rooms = [1001, 1002, 1003, 1004, 1005].map((roomNo) => roomOf(roomNo));
  refusesPage = undefined;
  enter.mockReset();
  vi.spyOn(NavigationService, 'navigateToPage').mockImplementation(enter);
  vi.spyOn(RoomService, 'getRoomInfo').mockImplementation(
    async (_, roomId) => rooms.find((room) => room.roomId === roomId) ?? null,
  );
});

test('a page that fails is asked for again, and a room that comes twice stands once', async () => {
  const { screen, settle } = await open();
  const next = async () => {
    screen.props.getAllRoomListAsync({ pageIndex: screen.props.localState.allRoomListPage + 1 });
    await settle();
    return screen.props.localState.allRoomList.map(({ roomNo }) => roomNo);
  };
  refusesPage = 2;
  expect(await next()).toEqual([1001, 1002]);
  refusesPage = undefined;
  // A new room has moved the others up.
  rooms.unshift(roomOf(1000));
  expect(await next()).toEqual([1001, 1002, 1003]);
  expect(await next()).toEqual([1001, 1002, 1003, 1004, 1005]);
});

test('while somebody types, one search goes out, and its answer is forgotten with it', async () => {
  const { getByPlaceholderText, queryAllByText, getByText, getAllByText, findByText, calls, settle } =
    await open();
  const field = getByPlaceholderText('Please input room ID');
  for (const value of ['1', '10', '１００４ ']) fireEvent.change(field, { target: { value } });
  const sought = () => calls.flatMap(({ fields }) => fields.roomNo ?? []);
  await vi.waitFor(() => expect(sought()).toEqual(['1004']), 5000);
  await settle();
  expect(getAllByText('Room ID:1004')).toHaveLength(1);
  fireEvent.change(field, { target: { value: '' } });
  await settle();
  expect(queryAllByText('Room ID:1004')).toHaveLength(0);

  // A search that fails says why, not that there is no such room.
  refusesPage = 1;
  fireEvent.change(field, { target: { value: '1003' } });
  const reload = await findByText('Reload', {}, { timeout: 5000 });
  getByText(/^Page load failed\. Reason: /);
  expect(queryAllByText('Nothing ～')).toHaveLength(1);
  refusesPage = undefined;
  fireEvent.click(reload);
  await settle();
  expect(getAllByText('Room ID:1003')).toHaveLength(1);
});

test('a followed room shows it in every list, also when it was followed from within', async () => {
  const { getAllByText, settle, store } = await open();
  const followed = () => getAllByText('Followed').length;
  rooms[1] = roomOf(1002, { isFollowed: true });
  fireEvent.click(getAllByText('Follow')[2] as HTMLElement);
  await settle();
  expect(followed()).toBe(4);
  const response2 = { rooms: [roomOf(1001, { isFollowed: true })], totalCount: 1 };
  act(() => void store.dispatch({ type: roomSteps.followRoom.SUCCESS, data: { response2 } }));
  expect(followed()).toBe(8);
});

const enterRoom = async (room: RoomInfo) => {
  rooms = [room];
  const view = await open();
  fireEvent.click(view.getAllByLabelText(room.name)[0] as HTMLElement);
  await view.settle();
  return view;
};

test('who comes back from a room sees who is there now', async () => {
  const { cover, getAllByText } = await enterRoom(roomOf(1001));
  await cover(true);
  rooms = [roomOf(1001, { onlineCount: 7 })];
  await cover(false);
  getAllByText('7');
});

test.each([
  ['You are in blacklist', { isblack: true, onlineCount: 0 }],
  ["Owner not in room, you can't join in", { onlineCount: 0, needPassword: true }],
])('says "%s" in place of the room', async (message, more) => {
  const { findByText } = await enterRoom(roomOf(1001, more));
  await findByText(message);
  expect(enter).not.toHaveBeenCalled();
});

test('the owner comes into an empty room with a password; others are asked for it', async () => {
  const password = RoomService.encryptPassword('1234');
  const own = roomOf(1001, { ownerId: 'student', onlineCount: 0, needPassword: true, password });
  const { unmount } = await enterRoom(own);
  expect(enter).toHaveBeenCalledWith(expect.anything(), 'screens.plazzo.room', { room: own });
  unmount();
  enter.mockReset();

  const room = { ...own, ownerId: 'lin', onlineCount: 1 };
  const { getByPlaceholderText, getByText, queryByText, settle } = await enterRoom(room);
  const send = async (value: string) => {
    fireEvent.change(getByPlaceholderText('Input room password'), { target: { value } });
    fireEvent.click(getByText('Join Room'));
    await settle();
  };
  await send('');
  expect(queryByText('Password error')).toBeNull();
  await send('12');
  getByText('Password error');
  expect(enter).not.toHaveBeenCalled();
  await send(' 1234 ');
  expect(enter).toHaveBeenCalledWith(expect.anything(), 'screens.plazzo.room', { room, password: '1234' });
});

test('a link leads into its room once, and only the newest join counts', async () => {
  const callUpParam = { fromCallUpApp: true, callUpType: 4, roomno: '1002' };
  const { settle, screen, getAllByLabelText, changeParams } = await open({ callUpParam });
  await settle();
  expect(enter.mock.calls.map(([, , params]) => params)).toEqual([{ room: rooms[1] }]);
  expect(screen.params).toEqual({});

  fireEvent.click(getAllByLabelText('Room 1001')[0] as HTMLElement);
  await changeParams({ callUpParam });
  await settle();
  expect(enter.mock.calls.slice(1).map(([, , params]) => params)).toEqual([{ room: rooms[1] }]);
});

test('who has opened a chat meanwhile comes into the room when he is back', async () => {
  const { settle, getAllByLabelText, cover } = await open();
  fireEvent.click(getAllByLabelText('Room 1001')[0] as HTMLElement);
  await cover(true);
  await settle();
  expect(enter).not.toHaveBeenCalled();
  await cover(false);
  expect(enter).toHaveBeenCalledOnce();
});

import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { SessionHelper } from '#/store/session/SessionHelper';
import { Room } from '../../../sandbox/rooms/Room';
import { type Sandbox, startSandbox } from '../../../sandbox/server';
import { LiveRoom, RoomService } from './RoomService';
import type { VideoSlot } from './types';

const { JOINSUCCESS, JOINERROR, DISCONNECTED } = RoomService;
const ENDS: number[] = [JOINSUCCESS, JOINERROR];

let sandbox: Sandbox;
let people: LiveRoom[];

beforeAll(async () => {
  sandbox = await startSandbox();
  AppConfig.ROOM_SERVER_URL = sandbox.url.replace('http', 'ws');
});
beforeEach(() => {
  sandbox.reset();
  people = [];
});
afterEach(() => {
  for (const person of people) person.closeClient();
});
afterAll(() => sandbox.close());

const soon = (read: () => unknown) => expect.poll(read, { timeout: 10_000 });

/** Somebody with a phone of his own, who keeps what he hears as text. */
const person = () => {
  const room = new LiveRoom();
  const heard: string[] = [];
  const { events } = room;
  events.on('onJoin', ({ name }) => heard.push(`${name} comes`));
  events.on('onLeave', (uid, reason) => heard.push(`${room.getUser(uid).name} goes ${reason}`));
  events.on('startVideo', ({ index, userid }) => heard.push(`${userid} sits on ${index}`));
  events.on('stopVideo', ({ index }) => heard.push(`${index} is free`));
  events.on('onChatMsg', ({ from, text }) => heard.push(`${from}: ${text}`));
  events.on('onKickout', ({ msg }) => heard.push(`out: ${msg}`));
  events.on('onDisconnect', () => heard.push('lost'));
  people.push(room);
  return { room, heard };
};

const enter = async (room: LiveRoom, userId: string, roomId: number, password?: string) => {
  SessionHelper.set('authorization', sandbox.authorize(userId));
  room.setUserId(userId);
  room.setRoomId(roomId);
  room.setPassword(password);
  room.setServer();
  await soon(() => ENDS.includes(room.connectState)).toBe(true);
};
/** The second student's room. */
const OWN = 3;

test('two people see each other come, sit down, write and go', async () => {
  const jun = person();
  const mia = person();
  await enter(jun.room, 'student2', OWN);
  await enter(mia.room, 'student', OWN);
  await soon(() => mia.room.getUser('student2').roles).toEqual(['owner']);
  expect([jun.room.hasRights('addblack'), mia.room.hasRights('addblack')]).toEqual([true, false]);

  const replies: object[] = [];
  mia.room.startMic({ vindex: 4 }, (reply) => replies.push(reply));
  mia.room.sendChatMsg({ text: '你好' }, (reply) => replies.push(reply));
  await soon(() => jun.heard).toEqual(['Mia Berg comes', 'student sits on 4', 'student: 你好']);
  expect(replies).toEqual([{ data: null }, { data: null }]);
  expect(jun.room.getUser('student').flags).toBe(RoomService.USER_FLAG_UPMIC);

  jun.room.closeClient();
  await soon(() => mia.heard).toEqual([
    'student sits on 4',
    'Jun Tan goes 0',
    'out: ownerLeaveRoom',
    '4 is free',
  ]);
  expect(mia.room.connectState).toBe(DISCONNECTED);
  const refused = vi.fn();
  mia.room.sendChatMsg({ text: '?' }, refused);
  expect(refused).toHaveBeenCalledWith({ error: -1, message: 'notInRoom' });
});

test('who is sent no rights has none', async () => {
  vi.spyOn(Room.prototype, 'rightsOf').mockReturnValue(null as never);
  const { room } = person();
  await enter(room, 'student2', OWN);
  expect(room.hasRights('addblack')).toBe(false);
});

test('somebody without a name is there all the same', async () => {
  const { room, heard } = person();
  await enter(room, 'student', 1);
  await soon(() => room.users.size).toBeGreaterThan(1);
  const before = room.users.size;
  const nobody = { uid: 'x7', uin: 7, name: null };
  room.client?._callbacks.parseUser?.(nobody);
  room.client?._callbacks.onJoin?.(nobody as never, {});
  expect([room.users.size, heard]).toEqual([before + 1, ['x7 comes']]);
});

test.each([
  ['a room that is not there', 99, undefined, 'invalidRoomId'],
  ['an owner who is away', OWN, undefined, 'ownerNotInRoom'],
  ['a wrong password', 4, '12345', 'passwordError'],
  ['the blacklist', 6, undefined, 'inBlacklist'],
])('nobody gets past %s', async (_, roomId, password, reason) => {
  const { room } = person();
  await enter(room, 'student', roomId, password);
  expect([room.connectState, room.connectError]).toEqual([JOINERROR, reason]);
});

test('a lost line is told and taken up again; one that was left for another room says nothing', async () => {
  const { room, heard } = person();
  await enter(room, 'student', 4, '1234');
  sandbox.dropRooms();
  await soon(() => heard).toEqual(['lost']);
  await soon(() => room.connectState).toBe(JOINSUCCESS);

  await enter(room, 'student', 1);
  await soon(() => room.info.roomId).toBe(1);
  expect(room.getUser('lin').name).toBe('Lin Yue');
  expect(sandbox.room(1022).users).not.toContain('student');
  expect(heard).toEqual(['lost']);

  room.closeClient();
  room.setServer();
  expect([room.client, heard]).toEqual([undefined, ['lost']]);
});

test('whoever comes in elsewhere ends the first visit, without a trace among the others', async () => {
  const [first, second] = [person(), person()];
  await enter(first.room, 'student', 1);
  await enter(second.room, 'student', 1);
  await soon(() => first.heard).toEqual(['Mia Berg goes 1']);
  expect([first.room.connectState, first.room.users.size]).toEqual([DISCONNECTED, 0]);
  await soon(() => second.room.users.has('student')).toBe(true);
});

test('each change of a seat is told: first its flags, then the person', () => {
  const { room, heard } = person();
  const slot = (userid: string, flags = 0): VideoSlot => ({ index: 1, userid, uin: 1, flags, state: 1 });
  const free = { index: 0, userid: '', uin: 0, flags: 0, state: 0 };
  const after = (...slots: VideoSlot[]) => {
    heard.length = 0;
    room._updateVideos(slots);
    return heard;
  };
  expect(after(free, slot('a'))).toEqual(['a sits on 1']);
  expect(after(free, slot('a'))).toEqual([]);
  expect(after(free, slot('a', 16))).toEqual(['a sits on 1']);
  expect(after(free, slot('b', 16))).toEqual(['1 is free', 'b sits on 1']);
  expect(after(free, slot('a'))).toEqual(['a sits on 1', '1 is free', 'a sits on 1']);
  expect(after(free)).toEqual(['1 is free']);
  expect(room.videos).toHaveLength(1);
});

test('a room is described to whoever asks, with the digest of its password', async () => {
  const settings = await fetch(`${sandbox.url}/app/load`, {
    method: 'POST',
    headers: { Authorization: 'Basic eDp5' },
  });
  AppConfig.ROOM_PASSWORD_SALT = (await settings.json()).data.room_password_salt;
  const described = await RoomService.getRoomInfo(undefined, 4);
  expect(described).toMatchObject({ needPassword: true, password: RoomService.encryptPassword('1234') });
  expect(RoomService.encryptPassword('')).toBe('');
  expect((await RoomService.getRoomInfo(undefined, 6, 'student'))?.isblack).toBe(true);
  expect(await RoomService.getRoomInfo(undefined, 99)).toBeNull();
  sandbox.intercept('/getroominfo', '{"message":"RoomId is invalid"}');
  await expect(RoomService.getRoomInfo(undefined, 4)).rejects.toEqual({ message: 'RoomId is invalid' });
  sandbox.stop();
  await expect(RoomService.getRoomInfo(undefined, 4)).rejects.toMatchObject({ ok: false });
  sandbox.restart();
});

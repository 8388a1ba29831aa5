import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { SessionHelper } from '#/store/session/SessionHelper';
import { type Sandbox, startSandbox } from '../../../sandbox/server';
import { LiveRoom, RoomService } from './RoomService';
import type { PKResult, PKStep, RoomAck } from './types';

const { JOINSUCCESS, PK_STATE_INIT, PK_STATE_WAIT, PK_STATE_FIGHT } = RoomService;
/** The second student's room, in which nobody is scripted, and one whose scripted owner takes up any challenge. */
const OWN = 3;
const CHALLENGES = 2;

let sandbox: Sandbox;
let rooms: LiveRoom[] = [];

beforeAll(async () => {
  sandbox = await startSandbox();
  AppConfig.ROOM_SERVER_URL = sandbox.url.replace('http', 'ws');
});
beforeEach(() => {
  sandbox.reset();
  sandbox.shortenBattles();
});
afterEach(() => {
  for (const room of rooms) room.closeClient();
  rooms = [];
});
afterAll(() => sandbox.close());

const soon = (read: () => unknown) => expect.poll(read, { timeout: 10_000 });
const enter = async (userId: string, roomId: number) => {
  const room = new LiveRoom();
  rooms.push(room);
  SessionHelper.set('authorization', sandbox.authorize(userId));
  room.setUserId(userId);
  room.setRoomId(roomId);
  room.setServer();
  await soon(() => [room.connectState, room.info.roomId]).toEqual([JOINSUCCESS, roomId]);
  return room;
};
const asked = (ask: (done: (reply: RoomAck<unknown>) => void) => void) => new Promise<RoomAck<unknown>>(ask);

/** Speaks when it is the player's turn. The characters that are given are left out. */
const play = (room: LiveRoom, role: number, errors = 0) =>
  room.events.on(
    'onPKStep',
    ({ pkid = 0, step = 0, dialogIndex = 0, sentenceIndex = 0, ...more }: PKStep) => {
      if (more.stepRole !== role) return;
      if (!more.prepare) {
        const place = { pkid, dialogIndex, sentenceIndex };
        const nodes = [{ op: 'M' }, ...Array.from({ length: errors }, () => ({ op: 'D' }))];
        room.updatePKResult({ ...place, result: { audioUrl: '~/fs/said.wav' } }, () => {});
        room.updatePKResult({ ...place, result: { answer: { nodeArray: nodes } as never } }, () => {});
      }
      room.nextPKStep({ step }, () => {});
    },
  );

test('two people fight, a third one watches', async () => {
  const jun = await enter('student2', OWN);
  const mia = await enter('student', OWN);
  expect(await asked((done) => mia.launchPK({}, done))).toMatchObject({ message: 'notPKRoom' });
  await asked((done) => jun.updateSetting({ key: 'roomType', value: 2 }, done));
  expect(await asked((done) => mia.launchPK({}, done))).toMatchObject({ message: 'internalError' });
  await asked((done) => jun.launchPK({}, done));
  expect(await asked((done) => mia.launchPK({}, done))).toMatchObject({
    message: 'alreadyPKUser1',
    user1: { name: 'Jun Tan' },
  });

  const results: PKResult[] = [];
  mia.events.on('onPKResult', (result) => results.push(result));
  play(jun, 0, 1);
  await asked((done) => mia.acceptPK({}, done));
  // Mia keeps everybody waiting: somebody who comes in now learns how far her sentence is.
  await soon(() => mia.pkstep.stepRole).toBe(1);
  const lin = await enter('lin', OWN);
  await soon(() => lin.pkstep.elapsed).toBeGreaterThan(0);
  expect([lin.pkstate.state, lin.pkstate.subject?.data.singleUnits[0]?.dialogs.length]).toEqual([
    PK_STATE_FIGHT,
    2,
  ]);
  play(mia, 1);
  mia.events.emit('onPKStep', mia.pkstep);

  await soon(() => results.length).toBe(1);
  expect(results[0]).toMatchObject({
    user1: { name: 'Jun Tan', score: 75, errors: [{ chars: '你要什么？', deductScore: -25 }] },
    user2: { name: 'Mia Berg', score: 100, errors: [] },
  });
  await soon(() => [lin.pkstate.state, lin.videos.filter(Boolean)]).toEqual([PK_STATE_INIT, []]);
});

test.each([
  ['gives up', (room: LiveRoom) => room.cancelPK({}, () => {})],
  ['loses the line', () => sandbox.expel('student', 'line lost')],
])('whoever %s has lost', async (_, leave) => {
  const watcher = await enter('student2', CHALLENGES);
  const mia = await enter('student', CHALLENGES);
  const onResult = vi.fn();
  watcher.events.on('onPKResult', onResult);
  await asked((done) => mia.launchPK({}, done));
  await soon(() => watcher.pkstate.state).toBeGreaterThan(PK_STATE_WAIT);
  leave(mia);
  await soon(() => onResult.mock.calls.length).toBe(1);
  expect(onResult.mock.lastCall?.[0]).toMatchObject({
    user1: { score: 0, giveup: true },
    user2: { score: 100, giveup: false },
  });
});

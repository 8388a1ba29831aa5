/*
 * Maps the names of requests to calls on a `Room` or its battle, turning loose fields into text
 * and numbers on the way. `byOwner` guards some entries, and `answerRequest` runs the work and
 * turns a result or a `RoomRefusal` into the object that is sent back.
 */
import { record, text } from '../service';
import type { Member, Room } from './Room';
import { RoomRefusal } from './RoomRefusal';

type Fields = Record<string, unknown>;

/** What somebody in a room may ask for. The result is the answer's data; a `RoomRefusal` is the answer "no". */
export type RoomRequests = Record<string, (room: Room, me: Member, fields: Fields) => unknown>;

/** For what only the owner may do. */
const byOwner =
  (work: RoomRequests[string]): RoomRequests[string] =>
  (room, me, fields) => {
    if (!room.isOwner(me)) throw new RoomRefusal('internalError');
    return work(room, me, fields);
  };

export const roomRequests: RoomRequests = {
  leave: (room, me) => room.leave(me),
  roomInfo: (room, me) => room.describe(me.uid),
  updateSetting: byOwner((room, me, { key, value }) => {
    room.change(key, value);
    return room.describe(me.uid);
  }),

  sendChatMsg: (room, me, fields) => room.say(me, text(fields.text)),
  banTextChat: byOwner((room, _, { userid, minutes }) => room.banTextChat(text(userid), Number(minutes))),
  addBlacklist: byOwner((room, me, { userid }) => room.addBlacklist(text(userid), me)),
  removeBlacklist: byOwner((room, _, { userid }) => room.removeBlacklist(text(userid))),
  clearBlacklist: byOwner((room) => room.removeBlacklist()),

  startMic: (room, me, { vindex }) => room.takeSeat(Number(vindex), me),
  stopMic: (room, me, { vindex }) => room.leaveSeat(Number(vindex), me),
  // Missing flags become `NaN`, which bitwise operators treat as 0, so the seat's flags stay as
  // they are.
  updateMic: (room, me, { vindex, add_flags: add, del_flags: remove }) =>
    room.changeSeat(Number(vindex), me, Number(add), Number(remove)),
  mediaTestToken: (_, me) => ({ token: me.mediaToken }),

  // `room.battle` is read on each request, because `renewBattle` puts a new object there.
  launchPK: (room, me) => room.battle.launch(me),
  acceptPK: (room, me) => room.battle.accept(me),
  cancelPK: (room, me) => room.battle.cancel(me),
  nextPKStep: (room, me, { step }) => room.battle.passOn(me, Number(step)),
  updatePKResult: (room, me, { pkid, dialogIndex, sentenceIndex, result }) =>
    room.battle.take(me, Number(pkid), Number(dialogIndex), Number(sentenceIndex), record(result)),
};

/** Does what was asked and words the answer. */
export const answerRequest = (work: () => unknown) => {
  try {
    // The work must be synchronous: a promise isn't awaited, and its rejection wouldn't be caught
    // here. Without a result `data` is null, since JSON would drop undefined.
    return { data: work() ?? null };
  } catch (error) {
    if (!(error instanceof RoomRefusal)) throw error;
    return { error: 1, message: error.message, ...record(error.more) };
  }
};

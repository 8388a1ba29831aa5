/*
 * Holds the live state of one room: who is in it, who sits where, who may not write, and the
 * current battle. A newcomer passes `check`, then `enter`, then `welcome`; the way out goes
 * through `remove`, which frees his seats, tells the room and only then forgets him. Single seats
 * change through `setSeat`, which stores the seat and sends it, while `clearSeats` swaps seats and
 * battle together. What isn't allowed throws a `RoomRefusal`.
 */
import { createHash, randomBytes } from 'node:crypto';
import type { Socket } from 'socket.io';

import { ROOM_CONSTANTS, ROOM_TYPE } from '../../src/services/rooms/constants';
import type { VideoSlot } from '../../src/services/rooms/types';
import type { Guest, RoomRecord } from '../school/rooms';
import { Battle } from './Battle';
import { RoomRefusal } from './RoomRefusal';
import type { Stage } from './Stage';

const {
  LEAVE_ROOM_NORMAL,
  LEAVE_ROOM_REJOIN,
  LEAVE_ROOM_KICKOUT,
  MIC_AUDIO_CLOSE,
  MIC_VIDEO_CLOSE,
  PK_STATE_WAIT,
} = ROOM_CONSTANTS;

const RIGHTS = ['banchat', 'addblack', 'downmic'];
const SEATS: Record<number, number> = { [ROOM_TYPE.talk]: 6, [ROOM_TYPE.pk]: 2 };
const MINUTE = 60_000;

/** Somebody in the room. Scripted people have no line. */
export type Member = Guest & { uin: number; mediaToken: string; socket?: Socket };

/** What stands behind a password before the digest is made of it. */
export const PASSWORD_SALT = randomBytes(5).toString('hex');
const digest = (password: string) =>
  password &&
  createHash('md5')
    .update(password + PASSWORD_SALT)
    .digest('hex');

/**
 * The position in the array equals `index`, and `setSeat` relies on it. A type missing from
 * `SEATS` gives an empty array, so there `takeSeat` refuses every index.
 */
const freeSeats = (roomType: number): VideoSlot[] =>
  Array.from({ length: SEATS[roomType] ?? 0 }, (_, index) => ({
    index,
    userid: '',
    uin: 0,
    flags: 0,
    state: 0,
  }));

/** A room with all who are in it. Whatever changes is told to everybody there. */
export class Room {
  readonly members = new Map<string, Member>();
  seats: VideoSlot[];
  /** What scripted people do about a newcomer, and about what is said. */
  onEnter?: (member: Member) => void;
  onWords?: (from: Member, text: string) => void;
  /** Until when somebody may not write, and the text that says so. */
  private bans = new Map<string, { until: number; message: string }>();
  /** The one that is fought, or the next one. */
  battle: Battle;

  constructor(
    readonly record: RoomRecord,
    private stage: Stage,
  ) {
    this.seats = freeSeats(record.roomType);
    this.battle = new Battle(this, stage);
  }

  describe(userId = '') {
    // Pulls these fields out so that the spread doesn't send them; the password leaves only as a
    // digest. Broadcasts pass no user, so `isFollowed` in them says nothing about the receiver.
    // With a `followCount` of 40 and two listed followers, 42 is shown.
    const { owner, followers, followCount, blacklist, guests, password, ...shown } = this.record;
    return {
      ...shown,
      icon: owner.icon,
      ownerId: owner.uid,
      onlineCount: this.members.size,
      followCount: followCount + followers.length,
      isFollowed: followers.includes(userId),
      needPassword: password !== '',
      password: digest(password),
    };
  }

  isOwner({ uid }: Pick<Member, 'uid'>) {
    return uid === this.record.owner.uid;
  }

  isBlacklisted(userId: string) {
    return this.record.blacklist.some(({ uid }) => uid === userId);
  }

  tell(event: string, ...values: unknown[]) {
    for (const { socket } of this.members.values()) socket?.emit(event, ...values);
  }

  tellOthers(from: Member, event: string, ...values: unknown[]) {
    for (const { socket } of this.members.values())
      if (socket !== from.socket) socket?.emit(event, ...values);
  }

  private describeMember(member: Member) {
    const { uid, uin, name, icon } = member;
    return { uid, uin, name, icon, role: this.isOwner(member) ? 'owner' : '' };
  }

  // Coming and going

  check(userId: string, password: unknown) {
    // The order matters: the blacklist comes first, then the owner passes without a password, even
    // into an empty room. All others need the owner to be present.
    if (this.isBlacklisted(userId)) throw new RoomRefusal('inBlacklist');
    if (this.isOwner({ uid: userId })) return;
    if (!this.members.has(this.record.owner.uid)) throw new RoomRefusal('ownerNotInRoom');
    if (this.record.password && password !== this.record.password) throw new RoomRefusal('passwordError');
  }

  rightsOf(member: Member) {
    return this.isOwner(member) ? RIGHTS : [];
  }

  enter(member: Member) {
    // An older entry of the same person goes first, which frees his seats and tells his old line.
    // `remove` is used and not `leave`, because `leave` would close the room when the owner
    // rejoins.
    const before = this.members.get(member.uid);
    if (before) this.remove(before, LEAVE_ROOM_REJOIN);
    this.members.set(member.uid, member);
    this.tellOthers(member, 'join', this.describeMember(member), {});
    this.onEnter?.(member);
  }

  /** All that a newcomer has to know. */
  welcome({ socket }: Member) {
    const users = [...this.members.values()].map((each) => [each.uid, this.describeMember(each)]);
    socket?.emit('users', Object.fromEntries(users), true, {});
    socket?.emit('videos', this.seats, true);
    socket?.emit('roominfo', this.describe());
    socket?.emit('pkstate', this.battle.describe());
    const step = this.battle.describeStep();
    if (step) socket?.emit('pkstep', step);
    if (this.record.notice) socket?.emit('notice', this.record.notice);
  }

  leave(member: Member) {
    // The disconnect of an old line arrives here too. Comparing the object, not the uid, keeps it
    // from taking out the newer member with the same uid.
    if (this.members.get(member.uid) !== member) return;
    this.remove(member, LEAVE_ROOM_NORMAL);
    if (this.isOwner(member)) this.close();
  }

  /** Takes somebody out. Only whoever leaves by himself isn't told. */
  remove(member: Member, reason: number, info = {}) {
    for (const seat of this.seats) if (seat.userid === member.uid) this.freeSeat(seat, member);
    if (reason === LEAVE_ROOM_NORMAL) this.tellOthers(member, 'leave', member.uid, reason, info);
    else this.tell('leave', member.uid, reason, info);
    // Deleted last, because `tell` walks `members`; otherwise somebody thrown out would never hear
    // of it.
    this.members.delete(member.uid);
  }

  /** Without its owner a room is empty. */
  close() {
    // Sent before the map is cleared, since `tell` reaches only members. After `leave` the owner
    // is already gone from it and gets no `kickout`.
    this.tell('kickout', { msg: 'ownerLeaveRoom' });
    this.members.clear();
    this.clearSeats();
  }

  /** Nobody sits there any more, and no battle goes on. */
  private clearSeats() {
    this.seats = freeSeats(this.record.roomType);
    this.renewBattle();
  }

  renewBattle() {
    this.battle.isOver = true;
    this.battle = new Battle(this, this.stage);
  }

  // What the owner sets

  change(key: unknown, value: unknown) {
    const { record } = this;
    if (key === 'roomType') {
      // New seats and a new battle replace the old ones below, so a battle past waiting blocks the
      // change. From talk to pk the room goes from six seats to two, and nobody keeps a seat.
      if (this.battle.state > PK_STATE_WAIT) throw new RoomRefusal('invalidPKState');
      record.roomType = Number(value);
      this.clearSeats();
      this.tell('pkstate', this.battle.describe());
      this.tell('videos', this.seats, true);
      this.tell('sysmsg', 'roomTypeChanged');
    } else if (key === 'ChallengeType') {
      record.challengeType = Number(value);
      this.tell('sysmsg', 'challengeTypeChanged');
    } else if (key === 'notice') {
      record.notice = String(value).slice(0, 200);
      this.tell('notice', record.notice);
    } else if (key === 'password') record.password = String(value).slice(0, 16);
    else throw new RoomRefusal('internalError');
    // An unknown key has thrown by now, so this goes out only for an accepted one. A new password
    // affects later joins only; those inside stay.
    this.tell('roominfo', this.describe());
  }

  banTextChat(userid: string, minutes: number) {
    const message = minutes === 60 ? 'banTextChat1Hour' : 'banTextChat1Day';
    // A later ban replaces the earlier one, and it outlasts leaving the room. Zero minutes give an
    // `until` that isn't later than now, so `say` lets the person write.
    this.bans.set(userid, { until: Date.now() + minutes * MINUTE, message });
    this.tell('banchat', { userid, minutes });
  }

  addBlacklist(userid: string, by: Member) {
    const member = this.members.get(userid);
    if (!member) throw new RoomRefusal('notInRoom');
    if (this.isOwner(member)) throw new RoomRefusal('internalError');
    const { uid, name, icon } = member;
    this.record.blacklist.unshift({ uid, name, icon });
    this.tell('addblack', { userid });
    this.remove(member, LEAVE_ROOM_KICKOUT, { operid: by.uid });
  }

  removeBlacklist(userid?: string) {
    // Without a `userid` the test fails for every entry and the list is emptied; with one, only
    // that person is dropped.
    this.record.blacklist = this.record.blacklist.filter(({ uid }) => userid !== undefined && uid !== userid);
  }

  // Talking

  say(from: Member, text: string) {
    const ban = this.bans.get(from.uid);
    if (ban && ban.until > Date.now()) throw new RoomRefusal(ban.message);
    this.tellOthers(from, 'chatmsg', { from: from.uid, text });
    this.onWords?.(from, text);
  }

  takeSeat(index: number, { uid, uin, socket }: Member) {
    const seat = this.seats[index];
    if (!seat) throw new RoomRefusal('internalError');
    // The order decides which refusal is given: a bad index, then a person who already sits, then
    // a taken seat. `NaN` as index finds no seat either.
    if (this.seats.some(({ userid }) => userid === uid)) throw new RoomRefusal('alreadyUpMic');
    if (seat.state) throw new RoomRefusal('micHasUser');
    // Scripted people have neither camera nor microphone.
    const flags = socket ? 0 : MIC_AUDIO_CLOSE | MIC_VIDEO_CLOSE;
    this.setSeat({ index, userid: uid, uin, flags, state: 1 });
  }

  leaveSeat(index: number, by: Member) {
    this.freeSeat(this.seatFor(index, by), by);
  }

  /** A flag that is both cleared and set ends set. */
  changeSeat(index: number, by: Member, add: number, remove: number) {
    const seat = this.seatFor(index, by);
    // With flags 3, `remove` 1 and `add` 4, clearing leaves 2 and setting gives 6.
    const flags = (seat.flags & ~remove) | add;
    this.setSeat({ ...seat, flags }, { update: true, add_flags: add, del_flags: remove });
  }

  /** A taken seat belongs to whoever sits there, and to the owner. */
  private seatFor(index: number, by: Member) {
    const seat = this.seats[index];
    if (!seat?.state || (seat.userid !== by.uid && !this.isOwner(by))) throw new RoomRefusal('internalError');
    return seat;
  }

  /** Those in the room are told who sat there, and who has ended it. Whoever leaves a battle has lost it. */
  freeSeat({ index, userid, uin }: VideoSlot, by: Pick<Member, 'uid'>) {
    this.setSeat({ index, userid: '', uin: 0, flags: 0, state: 0 }, { userid, uin, operid: by.uid });
    this.battle.quit(userid);
  }

  private setSeat(seat: VideoSlot, told: Partial<VideoSlot> = {}) {
    this.seats[seat.index] = seat;
    this.tell('video', { ...seat, ...told });
  }
}

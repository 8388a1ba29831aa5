/*
 * Makes scripted people act through the same `Room` methods as everybody else. The teacher reacts
 * through the room's two hooks, and a shared timer lets one guest at a time in each watched room
 * come, speak or go.
 */
import { setInterval, setTimeout } from 'node:timers';

import { ROOM_TYPE } from '../../src/services/rooms/constants';
import type { Guest } from '../school/rooms';
import type { Member, Room } from './Room';

const ANSWERS = [
  '好问题！Think of the last word first.',
  '对，就是这样说。',
  '慢慢来。Say it once more, a little slower.',
];
const SMALL_TALK = [
  '大家好！',
  '今天学什么？',
  '哈哈',
  'I have to write that down.',
  '我也喜欢！',
  '再说一遍，好吗？',
];
const GREETING = 700;
const ANSWER = 1200;
const EVENT = 7000;

/** The teacher greets whoever comes, and answers questions. */
export const letTeacherTalk = (room: Room, teacherId: string) => {
  let answered = 0;
  const say = (text: string, delay: number) =>
    setTimeout(() => {
      // Looked up only when the delay is over, as the teacher may have left by then.
      const teacher = room.members.get(teacherId);
      if (teacher) room.say(teacher, text);
    }, delay);
  room.onEnter = ({ name }) => say(`${name}，欢迎你！What did you do today?`, GREETING);
  room.onWords = ({ uid }, text) => {
    // The teacher's own lines come back through `onWords`, and his greeting holds a question mark;
    // without the uid test he would answer himself.
    if (uid !== teacherId && /[?？]/.test(text)) say(ANSWERS[answered++ % ANSWERS.length] ?? '', ANSWER);
  };
};

const seatTwo = (room: Room) => {
  if (room.record.roomType !== ROOM_TYPE.talk) return;
  for (const [index, member] of [...room.members.values()].slice(0, 2).entries())
    room.takeSeat(index, member);
};

/** Scripted people sit down. From now on they come, say something and go, wherever somebody is there to see it. */
export const liven = (rooms: Room[], memberOf: (guest: Guest) => Member) => {
  for (const room of rooms) seatTwo(room);
  let turn = 0;
  const step = (room: Room) => {
    // The owner is left out because his `leave` would close the room.
    const guests = room.record.guests.filter(({ uid }) => uid !== room.record.owner.uid);
    // Without guests the remainder is `NaN`, so nobody is found. With 4 guests, turn 6 picks index
    // 2, who leaves if present, since 6 % 3 is 0.
    const guest = guests[turn % guests.length];
    if (!guest) return;
    const member = room.members.get(guest.uid);
    if (!member) room.enter(memberOf(guest));
    else if (turn % 3 === 0) room.leave(member);
    else room.say(member, SMALL_TALK[turn % SMALL_TALK.length] ?? '');
  };
  setInterval(() => {
    turn += 1;
    for (const room of rooms) if ([...room.members.values()].some(({ socket }) => socket)) step(room);
  }, EVENT);
};

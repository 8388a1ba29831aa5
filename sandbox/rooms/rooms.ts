/*
 * Sets up the live rooms and ties their parts together: lists over HTTP, the socket server, the
 * media channel, and controls that steer rooms from outside. They share the one list `all`, so a
 * room created later is found by the same lookups as the first ones. The `Stage` and the numbers
 * from `uinOf` are shared in the same way.
 */
import { ROOM_CONSTANTS } from '../../src/services/rooms/constants';
import { firstRooms, type Guest, guestOf } from '../school/rooms';
import { Refusal, type Routes, type Subject, text, type UserCall } from '../service';
import { bringTogether } from './media';
import { ownRoomRoutes } from './ownRoom';
import { letTeacherTalk, liven } from './people';
import { type Member, PASSWORD_SALT, Room } from './Room';
import { roomRequests } from './requests';
import { startRoomServer } from './roomServer';
import { Stage } from './Stage';

const { LEAVE_ROOM_REJOIN, LEAVE_ROOM_CLOSED } = ROOM_CONSTANTS;

const PAGE = 10;
const TEACHER = 'lin';

/** Live rooms: the lists of the teaching service, and the server on which people meet. */
export const rooms = ((service) => {
  const { school } = service;
  const stage = new Stage(service);
  const all = firstRooms(school).map((record) => new Room(record, stage));

  /** People's numbers where sound and picture are exchanged. */
  const uins = new Map<string, number>();
  const uinOf = (userId: string) => {
    // Numbers start at 1, in the order in which people are first asked about, and stay the same
    // afterwards: the third person gets 3. An empty seat carries 0, so nobody may have that.
    const uin = uins.get(userId) ?? uins.size + 1;
    uins.set(userId, uin);
    return uin;
  };
  // The empty `mediaToken` keeps scripted people out of the media channel, where `mayJoin` demands
  // one that isn't empty.
  const memberOf = (guest: Guest): Member => ({ ...guest, uin: uinOf(guest.uid), mediaToken: '' });
  // Set directly and not through `enter`, as nobody is there yet to be told. It must come before
  // `stage.watch`, which looks for the owner among the members.
  for (const room of all)
    for (const guest of room.record.guests) room.members.set(guest.uid, memberOf(guest));
  for (const room of all) {
    if (room.record.owner.uid === TEACHER) letTeacherTalk(room, TEACHER);
    stage.watch(room);
  }

  const findRoom = (roomId: number) => all.find(({ record }) => record.roomId === roomId);
  const server = startRoomServer(service, findRoom, uinOf, roomRequests);
  bringTogether(server.io, all);

  // Turns http into ws, and https into wss, since only the first four letters are replaced.
  const wsOf = (url: string) => url.replace(/^http/, 'ws');
  const describe = (room: Room, userId: string, url: string) => ({
    ...room.describe(userId),
    serverAddress: wsOf(url),
  });

  const follow =
    (follows: boolean) =>
    ({ account, fields }: UserCall) => {
      const room = findRoom(Number(fields.roomId));
      if (!room) throw new Refusal(1, 'There is no such room.');
      // Taking the user out first keeps one entry per person, however often he follows.
      const others = room.record.followers.filter((id) => id !== account.id);
      room.record.followers = follows ? [...others, account.id] : others;
    };

  const PATH = '/mobile/plazzo';
  const routes: Routes = {
    [`${PATH}/getroomlist`]: {
      answer: ({ account, fields, url }) => {
        const { type, followed, roomNo, ownerId, pageIndex } = fields;
        // A filter that is missing or falsy lets every room through; those given must all hold.
        // `totalCount` counts the matches before the page is cut: of 23 matches, page 3 shows the
        // last 3.
        const found = all.filter(
          ({ record }) =>
            (!type || record.roomType === Number(type)) &&
            (!followed || record.followers.includes(account.id)) &&
            (!roomNo || String(record.roomNo) === text(roomNo)) &&
            (!ownerId || record.owner.uid === ownerId),
        );
        const start = PAGE * (Number(pageIndex) - 1);
        const page = found.slice(start, start + PAGE);
        return { rooms: page.map((room) => describe(room, account.id, url)), totalCount: found.length };
      },
    },
    ...ownRoomRoutes(service, all, stage, describe),
    [`${PATH}/follow`]: { answer: follow(true) },
    [`${PATH}/unfollow`]: { answer: follow(false) },

    /** The room server's own. It knows no envelope, and names its fields as the app does. */
    '/getroominfo': {
      write: (response, { fields, url }) => {
        const room = findRoom(Number(fields.roomId));
        const userId = text(fields.userId);
        const isblack = userId !== '' && room?.isBlacklisted(userId);
        const answer = room
          ? { data: { ...describe(room, userId, url), isblack } }
          : { Message: 'RoomId is invalid' };
        response.writeHead(200, { 'Content-Type': 'application/json' });
        response.end(JSON.stringify(answer));
      },
    },
  };

  const roomByNo = (roomNo: number) => {
    const room = all.find(({ record }) => record.roomNo === roomNo);
    if (!room) throw new Error(`There is no room ${roomNo}.`);
    return room;
  };

  const controls = {
    /** How a room stands, and who is in it. */
    room: (roomNo: number) => {
      const room = roomByNo(roomNo);
      const { blacklist, password } = room.record;
      // `password` comes after the spread, so the plain text replaces the digest from `describe`.
      return { ...room.describe(), users: [...room.members.keys()], seats: room.seats, blacklist, password };
    },
    /** Somebody of the school who has no phone comes into a room, says something there, or goes. */
    inRoom(roomNo: number, who: string, what: 'comes' | 'goes' | { says: string }) {
      const room = roomByNo(roomNo);
      // Goes straight to `enter`, so blacklist, password and the owner's presence aren't checked.
      if (what === 'comes') return room.enter(memberOf(guestOf(school, who)));
      const member = room.members.get(who);
      if (!member) throw new Error(`"${who}" isn't in room ${roomNo}.`);
      if (what === 'goes') room.leave(member);
      else room.say(member, what.says);
    },
    /** Throws somebody out of the room in which he is. */
    expel(
      userId: string,
      reason: 'came in elsewhere' | 'blacklist' | 'room closed' | 'room closed, no kick-out' | 'line lost',
    ) {
      const room = all.find(({ members }) => members.has(userId));
      const member = room?.members.get(userId);
      if (!room || !member) throw new Error(`"${userId}" is in no room.`);
      // The reasons differ in reach: two of them only `remove` this person, even if he is the
      // owner, while a closed room empties completely. `addBlacklist` refuses the owner.
      if (reason === 'came in elsewhere') room.remove(member, LEAVE_ROOM_REJOIN);
      if (reason === 'blacklist') room.addBlacklist(userId, memberOf(room.record.owner));
      if (reason === 'room closed') room.close();
      if (reason === 'room closed, no kick-out') room.remove(member, LEAVE_ROOM_CLOSED);
      // Nothing is removed here; the `disconnect` that follows makes him leave as if by himself. A
      // scripted person has no line, so nothing happens.
      if (reason === 'line lost') member.socket?.conn.close();
    },
    /** Lets scripted people come and go by themselves, for whoever only looks around. */
    livenRooms: () => liven(all, memberOf),
    /** From now on battles begin soon, and have two sentences only. */
    shortenBattles: () => {
      // `Stage` reads this whenever a dialogue or a delay is asked for, so lines already handed
      // out keep their length.
      stage.isShort = true;
    },
    /** Breaks all lines to the room server. */
    dropRooms: () => {
      for (const { conn } of server.io.sockets.sockets.values()) conn.close();
    },
  };
  return {
    routes,
    controls,
    sockets: { '/socket.io/': server.open },
    settings: (url: string) => ({
      roomServerUrl: wsOf(url),
      roomPasswordSalt: PASSWORD_SALT,
      appShareRoom: url,
      agoraAppId: wsOf(url),
    }),
  };
}) satisfies Subject;

import { createHash, randomBytes } from 'node:crypto';

import { firstRooms } from '../school/rooms';
import { Refusal, type Routes, type Subject, text, type UserCall } from '../service';
import { Room } from './Room';
import { roomRequests } from './requests';
import { startRoomServer } from './roomServer';

const PAGE = 10;

/** Live rooms: the lists of the teaching service, and the server on which people meet. */
export const rooms = ((service) => {
  const all = firstRooms(service.school).map((record) => new Room(record));
  const salt = randomBytes(5).toString('hex');

  /** People's numbers where sound and picture are exchanged. */
  const uins = new Map<string, number>();
  const uinOf = (userId: string) => {
    const uin = uins.get(userId) ?? uins.size + 1;
    uins.set(userId, uin);
    return uin;
  };
  for (const room of all)
    for (const guest of room.record.guests)
      room.members.set(guest.uid, { ...guest, uin: uinOf(guest.uid), mediaToken: '' });

  const findRoom = (roomId: number) => all.find(({ record }) => record.roomId === roomId);
  const server = startRoomServer(service, findRoom, uinOf, roomRequests);

  const wsOf = (url: string) => url.replace(/^http/, 'ws');
  const digest = (password: string) =>
    password &&
    createHash('md5')
      .update(password + salt)
      .digest('hex');
  const describe = (room: Room, userId: string, url: string) => ({
    ...room.describe(userId),
    password: digest(room.record.password),
    serverAddress: wsOf(url),
  });

  const follow =
    (follows: boolean) =>
    ({ account, fields }: UserCall) => {
      const room = findRoom(Number(fields.roomId));
      if (!room) throw new Refusal(1, 'There is no such room.');
      const others = room.record.followers.filter((id) => id !== account.id);
      room.record.followers = follows ? [...others, account.id] : others;
    };

  const PATH = '/mobile/plazzo';
  const routes: Routes = {
    [`${PATH}/getroomlist`]: {
      answer: ({ account, fields, url }) => {
        const { type, followed, roomNo, ownerId, pageIndex } = fields;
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

  const controls = {
    /** How a room stands, and who is in it. */
    room: (roomNo: number) => {
      const room = all.find(({ record }) => record.roomNo === roomNo);
      if (!room) throw new Error(`There is no room ${roomNo}.`);
      const { blacklist, password } = room.record;
      return { ...room.describe(), users: [...room.members.keys()], seats: room.seats, blacklist, password };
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
    settings: (url: string) => ({ roomServerUrl: wsOf(url), roomPasswordSalt: salt }),
  };
}) satisfies Subject;

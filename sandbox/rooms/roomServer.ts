/*
 * Runs the socket server through which browsers reach the rooms. Each connection keeps its own
 * `room` and `me`, which `join` sets and the other requests use; answers go back through the
 * client's acknowledgement. The other requests come from the table passed in, one event per name.
 */
import { randomUUID } from 'node:crypto';
import { createServer } from 'node:http';
import { Server } from 'socket.io';

import { describePerson } from '../school/School';
import { record, type Service, text } from '../service';
import type { OpenLine } from '../sockets';
import type { Member, Room } from './Room';
import { RoomRefusal } from './RoomRefusal';
import { answerRequest, type RoomRequests } from './requests';

const ALIVE = 30_000;

/** Lets people into the rooms, and passes on what they ask for. */
export const startRoomServer = (
  { tokens, school }: Service,
  findRoom: (roomId: number) => Room | undefined,
  uinOf: (userId: string) => number,
  requests: RoomRequests,
) => {
  // The sandbox listens itself, and hands over the lines that are meant for this server.
  const io = new Server(createServer(), {
    allowEIO3: true,
    transports: ['websocket'],
    pingInterval: ALIVE,
    pingTimeout: ALIVE,
    destroyUpgrade: false,
    serveClient: false,
  });

  io.on('connection', (socket) => {
    let room: Room | undefined;
    let me: Member | undefined;
    // Does nothing before a join or when called a second time, since `Room.leave` ignores a member
    // who is no longer registered.
    const leave = () => me && room?.leave(me);

    socket.on('join', (fields, ack) => {
      const { roomid, userid, token, password } = record(fields);
      const reply = answerRequest(() => {
        const person = school.findPerson(text(userid));
        if (!person || tokens.ownerOf(text(token))?.userId !== person.id)
          throw new RoomRefusal('internalError');
        const found = findRoom(Number(roomid));
        if (!found) throw new RoomRefusal('invalidRoomId');
        found.check(person.id, password);
        const { id: uid, fullName: name, icon } = describePerson(person);
        // Only after all checks, so a refused join leaves the person in the room where he was.
        leave();
        room = found;
        me = { uid, uin: uinOf(uid), name, icon, mediaToken: randomUUID(), socket };
        room.enter(me);
        return { uid, uin: me.uin, rights: room.rightsOf(me), agoraToken: me.mediaToken };
      });
      ack(reply);
      // Comes after the acknowledgement, so the client has its answer before the first room
      // events. `me` may stem from an earlier join, hence the look at `error`.
      if (me && !('error' in reply)) room?.welcome(me);
    });

    for (const [name, work] of Object.entries(requests))
      socket.on(name, (...given) => {
        const ack = given.pop();
        const reply = answerRequest(() => {
          // `me` outlives a kick-out, a closed room and a newer line of the same person; only the
          // entry in `members` shows whether it still counts.
          if (!me || !room || room.members.get(me.uid) !== me) throw new RoomRefusal('notInRoom');
          return work(room, me, record(given[0]));
        });
        ack(reply);
      });
    socket.on('disconnect', leave);
  });

  const open: OpenLine = (request, connection, head) => io.engine.handleUpgrade(request, connection, head);
  return { io, open };
};

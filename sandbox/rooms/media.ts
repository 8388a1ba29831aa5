import type { Server } from 'socket.io';

import { text } from '../service';
import type { Room } from './Room';

/** The private channel in which somebody tries out camera and microphone. */
const testChannelOf = (userId: string) => `media_test_${userId}`;

/** Brings together the browsers that are in one channel: who is there, and what they have to tell each other. */
export const bringTogether = (io: Server, rooms: Room[]) => {
  const mayJoin = (channel: string, uin: number, token: string) =>
    rooms.some(({ record, members }) =>
      [...members.values()].some(
        (member) =>
          member.uin === uin &&
          member.mediaToken !== '' &&
          member.mediaToken === token &&
          [String(record.roomId), testChannelOf(member.uid)].includes(channel),
      ),
    );

  const media = io.of('/media');
  media.use(({ handshake: { query }, data }, next) => {
    const [channel, token] = [text(query.channel), text(query.token)];
    const uin = Number(query.uin);
    Object.assign(data, { channel, uin });
    next(mayJoin(channel, uin, token) ? undefined : new Error('The token is not good here.'));
  });
  media.on('connection', (socket) => {
    const { channel, uin } = socket.data;
    // Somebody who comes again, or from another device, takes the place of his old line.
    for (const other of media.sockets.values())
      if (other !== socket && other.data.channel === channel && other.data.uin === uin) other.disconnect();
    socket.join(channel);
    socket.to(channel).emit('joined', uin);
    socket.on('disconnect', () => socket.to(channel).emit('left', uin));
    socket.on('tell', (to, message) => {
      for (const other of media.sockets.values())
        if (other.data.channel === channel && other.data.uin === to) other.emit('told', uin, message);
    });
  });
};

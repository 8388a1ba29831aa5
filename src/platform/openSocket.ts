import io, { type Socket } from 'socket.io-client';

export type { Socket };

/**
 * A line of its own to a server that speaks socket.io. A path in the address names a part of that server, not a place on
 * it. A line that breaks is opened again by itself.
 */
export const openSocket = (address: string, query?: Record<string, string>): Socket =>
  io(address, { forceNew: true, transports: ['websocket'], query });

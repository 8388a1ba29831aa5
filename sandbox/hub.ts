import { randomUUID } from 'node:crypto';
import type { ServerResponse } from 'node:http';
import { clearInterval, setInterval } from 'node:timers';
import type { WebSocket } from 'ws';

import type { Call, Routes } from './service';
import { type OpenLine, webSocket } from './sockets';
import type { Tokens } from './tokens';

const PROTOCOL = { ProtocolVersion: '1.5', TryWebSockets: true, ConnectionTimeout: 110, LongPollDelay: 0 };
/** In seconds. */
const KEEP_ALIVE = 20;
const DISCONNECT = 30;

type Event = { H: string; M: string; A: unknown[] };
type Line = {
  userId: string;
  signIn: string;
  socket?: WebSocket;
  /** How long a line that was cut may come back. */
  until?: number;
  /** All that it was told. A line that was cut hears the rest when it is back. */
  told: Event[];
};

/** What a client asks the hub to do, by the line on which it asks. */
type Invoke = (userId: string, method: string, given: string[], line: object) => void;

// The protocol writes its keys in capitals, so its answers don't go through the envelope.
const answer = (response: ServerResponse, data: unknown, status = 200) => {
  response.writeHead(status, { 'Content-Type': 'application/json' });
  response.end(JSON.stringify(data));
};

/** Lines on which the service speaks to the apps that are open, by the hub protocol 1.5. */
export class Hub {
  #lines = new Map<string, Line>();
  #tokens: Tokens;
  #invoke: Invoke;

  constructor(tokens: Tokens, invoke: Invoke) {
    this.#tokens = tokens;
    this.#invoke = invoke;
  }

  readonly routes: Routes = {
    '/signalr/negotiate': {
      write: (response, { fields }: Call) => {
        const owner = this.#tokens.ownerOf(String(fields.userToken));
        if (!owner || owner.userId !== fields.userId) return answer(response, { message: 'Who is it?' }, 403);
        const token = randomUUID();
        this.#lines.set(token, { userId: owner.userId, signIn: owner.signIn, told: [] });
        answer(response, {
          ...PROTOCOL,
          Url: '/signalr',
          ConnectionToken: token,
          ConnectionId: token,
          KeepAliveTimeout: KEEP_ALIVE,
          DisconnectTimeout: DISCONNECT,
          TransportConnectTimeout: 5,
        });
      },
    },
    '/signalr/start': { write: (response) => answer(response, { Response: 'started' }) },
    '/signalr/abort': {
      write: (response, { fields }: Call) => {
        this.#lines.delete(String(fields.connectionToken));
        answer(response, {});
      },
    },
  };

  readonly sockets: Record<string, OpenLine> = {
    '/signalr/connect': webSocket((socket, { connectionToken = '' }) => this.#open(socket, connectionToken)),
    '/signalr/reconnect': webSocket((socket, { connectionToken = '', messageId }) =>
      this.#open(socket, connectionToken, Number(messageId)),
    ),
  };

  #open(socket: WebSocket, token: string, heard?: number) {
    const line = this.#lines.get(token);
    if (!line) return socket.terminate();
    line.socket = socket;
    line.until = undefined;
    const isNew = heard === undefined;
    const missed = isNew ? [] : line.told.slice(heard);
    if (isNew || missed.length > 0)
      socket.send(JSON.stringify({ C: String(line.told.length), ...(isNew && { S: 1 }), M: missed }));
    const alive = setInterval(() => socket.send('{}'), (KEEP_ALIVE / 2) * 1000);
    socket.on('close', () => {
      clearInterval(alive);
      if (line.socket !== socket) return;
      line.socket = undefined;
      line.until = Date.now() + DISCONNECT * 1000;
    });
    socket.on('message', (data) => {
      const { M: method, A: given, I: id } = JSON.parse(String(data));
      try {
        this.#invoke(line.userId, method, given, line);
        socket.send(JSON.stringify({ I: String(id) }));
      } catch (error) {
        socket.send(JSON.stringify({ I: String(id), E: String(error) }));
      }
    });
  }

  isConnected(signIn: string) {
    return [...this.#lines.values()].some((line) => line.signIn === signIn && line.socket);
  }

  /** Tells all windows of a user, except the one from which it comes. */
  tell(userId: string, event: string, data: object, from?: object) {
    for (const [token, line] of this.#lines) {
      if (line.until && line.until < Date.now()) this.#lines.delete(token);
      if (line.userId !== userId || line === from) continue;
      // The data travels as a text of its own.
      const told = { H: 'ConversationHub', M: event, A: [JSON.stringify(data)] };
      line.told.push(told);
      line.socket?.send(JSON.stringify({ C: String(line.told.length), M: [told] }));
    }
  }

  /** Cuts all lines, as a bad network does. */
  drop() {
    for (const { socket } of this.#lines.values()) socket?.terminate();
  }
}

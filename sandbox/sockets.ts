import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { type WebSocket, WebSocketServer } from 'ws';

import { fieldsOf } from './request';

/** Takes over a connection that stays open. The sandbox cuts it when it stops. */
export type OpenLine = (request: IncomingMessage, connection: Duplex, head: Buffer) => void;

const server = new WebSocketServer({ noServer: true });

/** A line on which both sides write whenever they like. The fields are those of the address. */
export const webSocket =
  (open: (socket: WebSocket, fields: Record<string, string>) => void): OpenLine =>
  (request, connection, head) =>
    server.handleUpgrade(request, connection, head, (socket) => open(socket, fieldsOf(request)));

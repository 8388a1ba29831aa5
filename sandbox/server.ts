import { createHash } from 'node:crypto';
import { existsSync, statSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';

import { Controls } from './controls';
import { toCamelCase, toSnakeCase } from './keyCase';
import { type Received, readRequest } from './request';
import { type Call, Refusal, type Routes } from './service';
import { Tokens } from './tokens';

/** The app built for the browser, when there is one. */
const APP = 'dist';

const TYPES: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.jpg': 'image/jpeg',
  '.ico': 'image/x-icon',
  '.ttf': 'font/ttf',
  '.wav': 'audio/wav',
  '.mp3': 'audio/mpeg',
  '.zip': 'application/zip',
};

// Taken at the start: a test that turns the clock of the app doesn't turn this one.
const { setTimeout: later } = globalThis;
const wait = (milliseconds: number) => new Promise((done) => later(done, milliseconds));

const routes: Routes = {
  /** Gives back what it was sent. */
  '/sandbox/echo': { open: true, cached: true, answer: ({ fields }) => fields },
};

export class Sandbox extends Controls {
  readonly url: string;
  #server: Server;
  #tokens: Tokens;

  constructor(server: Server, tokens: Tokens) {
    super(tokens);
    this.#server = server;
    this.#tokens = tokens;
    this.url = `http://localhost:${(server.address() as AddressInfo).port}`;
    server.on('request', (request, response) => {
      this.#serve(request, response).catch((error) => {
        console.error(error);
        send(response, 500, { message: String(error) });
      });
    });
  }

  /** Tokens as a sign-in hands them out, for tests that don't go through one. */
  authorize(userId = 'student') {
    return this.#tokens.issue(userId);
  }

  async close() {
    this.#server.closeAllConnections();
    await new Promise((done) => this.#server.close(done));
  }

  async #serve(request: IncomingMessage, response: ServerResponse) {
    // Each call has its own connection: browsers silently repeat a call that is cut off on a used one.
    response.setHeader('Connection', 'close');
    response.setHeader('Access-Control-Allow-Origin', '*');
    response.setHeader('Access-Control-Expose-Headers', '*');
    const { pathname } = new URL(request.url ?? '/', this.url);
    if (pathname === '/sandbox/control') return this.#control(request, response);
    const isCall = request.method === 'POST' || pathname.toLowerCase() in routes;
    if (this.isStopped && (isCall || request.method === 'OPTIONS')) return request.socket.destroy();
    if (request.method === 'OPTIONS') {
      response.setHeader('Access-Control-Allow-Methods', 'GET, POST, PUT, DELETE');
      response.setHeader(
        'Access-Control-Allow-Headers',
        request.headers['access-control-request-headers'] ?? '*',
      );
      return response.writeHead(204).end();
    }
    if (!isCall && (await sendAppFile(pathname, response))) return;

    let call: Received;
    try {
      call = await readRequest(request);
    } catch (error) {
      return send(response, 400, { message: String(error) });
    }
    for (const trouble of this.meet(call)) {
      if ('drop' in trouble) return request.socket.destroy();
      if ('delay' in trouble) await wait(trouble.delay);
      if ('data' in trouble) return this.#sendData(call, trouble.data, false, response);
      if ('refuse' in trouble) {
        const { status = 200, code = 1, message = 'Refused.' } = trouble.refuse;
        return send(response, status, { ...(status === 200 && { isDone: false }), code, message });
      }
    }
    if (call.path.toLowerCase() === '/oauth/token.ashx') return this.#renewToken(call, response);
    await this.#answer(call, response);
  }

  async #answer(received: Received, response: ServerResponse) {
    const route = routes[received.path.toLowerCase()];
    if (!route) return send(response, 404, { message: `There is no ${received.path}.` });
    const [scheme, credentials = ''] = (received.headers.authorization ?? '').split(' ');
    const userId = scheme === 'Bearer' ? this.#tokens.userOf(credentials) : null;
    // The app's own credentials open only what needs no user. A token has to be good wherever it is shown.
    if (userId === null && !(route.open && scheme === 'Basic'))
      return send(response, 403, { message: 'The token is unknown or has expired.' });
    const call: Call = {
      ...received,
      fields: toCamelCase(received.fields) as Call['fields'],
      userId: userId ?? '',
      tokens: this.#tokens,
      url: this.url,
    };
    try {
      this.#sendData(call, await route.answer(call), route.cached === true, response);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      send(response, 200, { isDone: false, code: error.code, message: error.message });
    }
  }

  #sendData({ path }: Received, data: unknown, isCached: boolean, response: ServerResponse) {
    const version = isCached
      ? createHash('md5')
          .update(path)
          .update(JSON.stringify(data ?? null))
      : null;
    const cachedKey = this.cachedKeyOf(path, version?.digest('hex') ?? null);
    send(response, 200, { isDone: true, data: data ?? null, ...(cachedKey !== null && { cachedKey }) });
  }

  #renewToken({ headers, fields }: Received, response: ServerResponse) {
    const isApp = headers.authorization?.startsWith('Basic ');
    const isAsked = fields.grant_type === 'refresh_token' && typeof fields.refresh_token === 'string';
    const renewed = isApp && isAsked ? this.#tokens.renew(String(fields.refresh_token)) : null;
    if (renewed) send(response, 200, renewed);
    else send(response, isApp ? 400 : 401, { error: isApp ? 'invalid_grant' : 'invalid_client' });
  }

  async #control(request: IncomingMessage, response: ServerResponse) {
    if (request.method === 'OPTIONS') {
      response.setHeader('Access-Control-Allow-Headers', '*');
      return response.writeHead(204).end();
    }
    const { fields } = await readRequest(request);
    const operation = this[fields.do as keyof this];
    if (fields.do === 'constructor' || typeof operation !== 'function')
      return send(response, 400, { message: `There is no control "${fields.do}".` });
    const result = await operation.apply(this, (fields.with as unknown[]) ?? []);
    response.writeHead(200, { 'Content-Type': 'application/json' });
    response.end(JSON.stringify(result ?? null, filesAsText));
  }
}

/** Files stand in JSON as Base64. A buffer has turned itself into a record when it comes here. */
const filesAsText = (_: string, value: unknown) =>
  value !== null && typeof value === 'object' && 'type' in value && value.type === 'Buffer' && 'data' in value
    ? Buffer.from(value.data as number[]).toString('base64')
    : value;

const send = (response: ServerResponse, status: number, body: unknown) => {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8' });
  response.end(JSON.stringify(toSnakeCase(body)));
};

/** Sends a file of the built app, or its page for any address that isn't a file. */
const sendAppFile = async (pathname: string, response: ServerResponse) => {
  const asked = join(APP, normalize(decodeURIComponent(pathname)));
  const file = [asked, join(APP, 'index.html')].find((path) => existsSync(path) && statSync(path).isFile());
  if (!file) return false;
  response.writeHead(200, { 'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream' });
  response.end(await readFile(file));
  return true;
};

/** Starts a school of its own on this port; 0 takes one that is free. */
export const startSandbox = async (port = 0): Promise<Sandbox> => {
  const server = createServer();
  await new Promise<void>((done, fail) => {
    server.once('error', fail).listen(port, done);
  });
  return new Sandbox(server, new Tokens());
};

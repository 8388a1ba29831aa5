import { createHash } from 'node:crypto';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import type { Duplex } from 'node:stream';

import { Controls } from './controls';
import { inLanguage } from './inLanguage';
import { toCamelCase, toSnakeCase } from './keyCase';
import { addressOf, pathOf, type Received, readRequest } from './request';
import { readSchoolFile } from './school/packages';
import { type Call, Refusal, type Route, type Routes } from './service';
import type { SubjectControls } from './subjects';

const TOKEN_PATH = '/oauth/token.ashx';
const PUSH_PATH = '/sandbox/push';
/** What the gallery shows. Controls have no address: any page that is open in the browser could call them. */
const EXERCISES_PATH = '/sandbox/exercises';
const OWN_PATHS = [TOKEN_PATH, PUSH_PATH, EXERCISES_PATH];

/** The pages of the school's web site that the app links to. */
const SITE: Record<string, string> = {
  '/portal/privacy': 'Privacy',
  '/portal/termscondition': 'User terms',
};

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
  '.mp4': 'video/mp4',
  '.zip': 'application/zip',
};

// Taken at the start: a test that turns the clock of the app doesn't turn this one.
const { setTimeout: later } = globalThis;
const wait = (milliseconds: number) => new Promise((done) => later(done, milliseconds));

type Answer = {
  status: number;
  body: unknown;
};

/** The running service, with what a test may do to it. */
export type Sandbox = SandboxServer & SubjectControls;

class SandboxServer extends Controls {
  readonly url: string;
  #server: Server;
  #app: string;
  /** The connections that stay open. */
  #lines = new Set<Duplex>();

  constructor(server: Server, app: string) {
    super();
    this.#server = server;
    this.#app = app;
    this.url = `http://localhost:${(server.address() as AddressInfo).port}`;
    server.on('request', (request, response) => {
      this.#serve(request, response).catch((error) => {
        console.error(error);
        if (response.headersSent) response.destroy();
        else send(response, 500, { message: String(error) });
      });
    });
    server.on('upgrade', (request, connection, head) => this.#open(request, connection, head));
  }

  async close() {
    this.#cutLines();
    this.#server.closeAllConnections();
    await new Promise((done) => this.#server.close(done));
  }

  override stop() {
    super.stop();
    this.#cutLines();
  }

  override reset() {
    super.reset();
    // They belong to the school as it was.
    this.#cutLines();
  }

  #cutLines() {
    for (const line of this.#lines) line.destroy();
  }

  #open(request: IncomingMessage, connection: Duplex, head: Buffer) {
    const open = this.sockets[pathOf(request).toLowerCase()];
    if (this.isStopped || !open) return connection.destroy();
    this.#lines.add(connection);
    connection.on('close', () => this.#lines.delete(connection));
    open(request, connection, head);
  }

  async #serve(request: IncomingMessage, response: ServerResponse) {
    // Each call has its own connection: browsers silently repeat a call that is cut off on a used one.
    response.setHeader('Connection', 'close');
    response.setHeader('Access-Control-Allow-Origin', '*');
    const path = pathOf(request);
    // Every call of the app says who makes it; a browser that opens a page or one of its files doesn't.
    const isPage =
      request.method === 'GET' &&
      !request.headers.authorization &&
      !path.startsWith('/fs/') &&
      !OWN_PATHS.includes(path.toLowerCase()) &&
      !findRoute(this.routes, path);

    if (this.isStopped && !isPage) return request.socket.destroy();
    if (request.method === 'OPTIONS') {
      const asked = request.headers['access-control-request-headers'] ?? '*';
      response.setHeader('Access-Control-Allow-Headers', asked);
      response.setHeader('Access-Control-Allow-Methods', 'GET, POST');
      return response.writeHead(204).end();
    }
    if (path === EXERCISES_PATH) {
      response.writeHead(200, { 'Content-Type': TYPES['.json'] });
      return response.end(JSON.stringify((this as unknown as Sandbox).exercises()));
    }
    if (path === PUSH_PATH)
      return this.service.push.listen(addressOf(request).searchParams.get('device') ?? '', response);
    if (isPage) return sendPage(this.#app, path, request, response);
    await this.#receive(request, response);
  }

  /** Takes a call of the app, and lets it meet what a test has planned for it. */
  async #receive(request: IncomingMessage, response: ServerResponse) {
    let call: Received;
    try {
      call = await readRequest(request);
    } catch (error) {
      return send(response, 400, { message: String(error) });
    }
    let isLost = false;
    let told: Answer | undefined;
    for (const trouble of this.meet(call)) {
      if ('cut' in trouble) return request.socket.destroy();
      if ('text' in trouble) return response.writeHead(trouble.status).end(trouble.text);
      if ('drop' in trouble) isLost = true;
      if ('delay' in trouble) await wait(trouble.delay);
      if ('data' in trouble) told = this.#done(call, trouble.data);
      if ('refuse' in trouble) {
        const { status = 200, ...refusal } = { code: 1, message: 'Refused.', ...trouble.refuse };
        told = { status, body: { ...(status === 200 && { isDone: false }), ...refusal } };
      }
    }
    const file = told ? null : (this.service.uploads.get(call.path) ?? readSchoolFile(call.path));
    if (file && !isLost) return sendFile(call.path, file, request, response);
    const found = findRoute(this.routes, call.path);
    if (!told && found && 'write' in found.route) {
      if (isLost) request.socket.destroy();
      call.isDone = true;
      return found.route.write(response, this.#letIn(call, found));
    }
    const { status, body } = told ?? (await this.#answer(call, found));
    if (isLost) request.socket.destroy();
    else send(response, status, body);
  }

  #letIn(received: Received, { ids }: Found): Call {
    return {
      ...received,
      ...this.service,
      fields: { ...(toCamelCase(received.fields) as Call['fields']), ...ids },
      url: `http://${received.headers.host}`,
    };
  }

  async #answer(received: Received, found?: Found): Promise<Answer> {
    const { tokens, school } = this.service;
    if (received.path.toLowerCase() === TOKEN_PATH) return this.#renewToken(received);
    if (!found || 'write' in found.route)
      return { status: 404, body: { message: `There is no ${received.path}.` } };
    const { route } = found;
    const [scheme, credentials = ''] = (received.headers.authorization ?? '').split(' ');
    const { userId, signIn = '' } = (scheme === 'Bearer' && tokens.ownerOf(credentials)) || {};
    const account = school.accounts.find(({ id }) => id === userId);
    const tell = (message: string) => inLanguage(message, received.headers['accept-language']);
    // The app's own credentials open only what needs no user. A token has to be good wherever it is shown.
    if (!account && !(route.isOpen && scheme === 'Basic'))
      return { status: 403, body: { message: tell('Please sign in again.') } };

    received.userId = account?.id;
    const call = this.#letIn(received, found);
    try {
      const data = await (route.isOpen
        ? route.answer(call)
        : account && route.answer({ ...call, account, signIn }));
      return this.#done(received, data, route.isCached);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      const { code, message, data = null } = error;
      return { status: 200, body: { isDone: false, code, message: tell(message), data } };
    }
  }

  #done(received: Received, data: unknown, isCached = false): Answer {
    received.isDone = true;
    const version = () =>
      createHash('md5')
        .update(received.path)
        .update(JSON.stringify(data ?? null))
        .digest('hex');
    const cachedKey = this.cachedKeyOf(received.path, isCached ? version() : null);
    return {
      status: 200,
      body: { isDone: true, data: data ?? null, ...(cachedKey !== null && { cachedKey }) },
    };
  }

  #renewToken({ headers, fields }: Received): Answer {
    if (!headers.authorization?.startsWith('Basic '))
      return { status: 401, body: { error: 'invalid_client' } };
    const { grant_type: type, refresh_token: token } = fields;
    const renewed =
      type === 'refresh_token' && typeof token === 'string' ? this.service.tokens.renew(token) : null;
    return renewed ? { status: 200, body: renewed } : { status: 400, body: { error: 'invalid_grant' } };
  }
}

type Found = { route: Route; ids: Record<string, string> };

/** The route of a path, with what stands there in place of its `:names`. */
const findRoute = (routes: Routes, path: string): Found | undefined => {
  const exact = routes[path.toLowerCase()];
  if (exact) return { route: exact, ids: {} };
  const parts = path.split('/');
  for (const [pattern, route] of Object.entries(routes)) {
    const names = pattern.split('/');
    const fits = (name: string, i: number) => name.startsWith(':') || name === parts[i]?.toLowerCase();
    if (!pattern.includes(':') || names.length !== parts.length || !names.every(fits)) continue;
    const ids = names.flatMap((name, i) => (name.startsWith(':') ? [[name.slice(1), parts[i] ?? '']] : []));
    return { route, ids: Object.fromEntries(ids) };
  }
  return undefined;
};

const send = (response: ServerResponse, status: number, body: unknown) => {
  response.writeHead(status, { 'Content-Type': 'application/json; charset=utf-8' });
  response.end(JSON.stringify(toSnakeCase(body)));
};

/** Sends a file, or the part that a player asks for. */
const sendFile = (path: string, file: Uint8Array, request: IncomingMessage, response: ServerResponse) => {
  response.setHeader('Content-Type', TYPES[extname(path).toLowerCase()] ?? 'application/octet-stream');
  response.setHeader('Accept-Ranges', 'bytes');
  const [, from, to] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.range ?? '') ?? [];
  const start = Number(from ?? 0);
  if (from === undefined || start >= file.length) return response.writeHead(200).end(file);
  const end = Math.min(to ? Number(to) : Number.POSITIVE_INFINITY, file.length - 1);
  response.setHeader('Content-Range', `bytes ${start}-${end}/${file.length}`);
  response.writeHead(206).end(file.subarray(start, end + 1));
};

/** Sends a file of the built app, or its page for any other address that a browser opens. An app that runs elsewhere is opened there, with the query of the address. */
const sendPage = (app: string, path: string, request: IncomingMessage, response: ServerResponse) => {
  const title = SITE[path];
  if (title) {
    const page = `<!doctype html><title>${title}</title><h1>${title}</h1><p>A school for trying the app out.</p>`;
    return sendFile('page.html', Buffer.from(page), request, response);
  }
  if (app.startsWith('http'))
    return response.writeHead(302, { Location: `${app}/${addressOf(request).search}` }).end();
  // On Windows a path such as "/\..\x" leads out of the folder, unless it is joined to its root first.
  const wanted = [join(app, join('/', path))];
  if (request.headers.accept?.includes('text/html')) wanted.push(join(app, 'index.html'));
  const file = wanted.find((name) => existsSync(name) && statSync(name).isFile());
  if (file) sendFile(file, readFileSync(file), request, response);
  else send(response, 404, { message: `There is no ${path}.` });
};

/**
 * Starts a school of its own on this port; 0 takes one that is free. It also serves the app built into `app`, or leads to
 * the one that runs at that address.
 */
export const startSandbox = async (port = 0, app = 'dist'): Promise<Sandbox> => {
  const server = createServer();
  await new Promise<void>((done, fail) => {
    // Nobody else in the network may ask it: it hears what people say into their microphones.
    server.once('error', fail).listen(port, 'localhost', done);
  });
  return new SandboxServer(server, app) as Sandbox;
};

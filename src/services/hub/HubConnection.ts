import { within } from '#/common/utils/within';

/** The states of a connection, as the hub numbers them. */
export const HUB_STATE = { connecting: 0, connected: 1, reconnecting: 2, disconnected: 4 } as const;
type State = (typeof HUB_STATE)[keyof typeof HUB_STATE];

// biome-ignore lint/suspicious/noExplicitAny: each event brings arguments of its own
type Listener = (...given: any[]) => void;
type Call = { done: (result: unknown) => void; fail: (error: Error) => void };

/** What the hub tells before the line is opened. Times are in seconds. */
type Negotiation = {
  ConnectionToken: string;
  /** After so long without a word the line counts as lost. */
  KeepAliveTimeout: number | null;
  /** So long the hub keeps what a lost line has missed. */
  DisconnectTimeout: number;
  TransportConnectTimeout: number;
};

/** One message of the hub. Its letters: cursor, groups, started, messages, id of an answered call, result, error. */
type HubMessage = {
  C?: string;
  G?: string;
  S?: number;
  M?: { H: string; M: string; A: unknown[] }[];
  I?: string | number;
  R?: unknown;
  E?: string;
};

const SLACK = 5;
const RETRY = 2000;
/** A phone itself waits for an answer as long as it takes. */
const PATIENCE = 15_000;

const pause = (milliseconds: number) =>
  new Promise<void>((done) => {
    setTimeout(done, milliseconds);
  });

/** One of the hubs behind a connection. Names are compared without regard to case. */
class HubProxy {
  private listeners = new Map<string, Listener>();

  constructor(private send: (method: string, given: unknown[]) => Promise<unknown>) {}

  on(event: string, listener: Listener) {
    this.listeners.set(event.toLowerCase(), listener);
    return this;
  }

  invoke = (method: string, ...given: unknown[]) => this.send(method, given);

  tell = (event: string, given: unknown[]) => this.listeners.get(event.toLowerCase())?.(...given);
}

/** A line to the service over which both sides speak, by version 1.5 of its hub protocol. */
export class HubConnection {
  state: State = HUB_STATE.disconnected;
  readonly proxies: Record<string, HubProxy> = {};
  private onError: (error: Error) => void = () => {};
  private line: WebSocket | undefined;
  private negotiation: Negotiation | undefined;
  private calls = new Map<string, Call>();
  private callCount = 0;
  /** How far the hub's messages have been heard. */
  private cursor = '';
  private groups = '';
  private silence: ReturnType<typeof setTimeout> | undefined;
  /** Counts the starts and stops: whatever belongs to an earlier one comes to nothing. */
  private run = 0;

  /** The `fields` travel with every request. */
  constructor(
    private address: string,
    private fields: Record<string, string>,
  ) {}

  createHubProxy(name: string) {
    const key = name.toLowerCase();
    this.proxies[key] ??= new HubProxy((method, given) => this.call(key, method, given));
    return this.proxies[key];
  }

  /** Told when a start has failed, or a connection is lost for good. */
  error(listener: (error: Error) => void) {
    this.onError = listener;
  }

  async start() {
    if (this.state !== HUB_STATE.disconnected) return;
    this.state = HUB_STATE.connecting;
    this.run += 1;
    const { run } = this;
    this.negotiation = undefined;
    this.cursor = '';
    try {
      const negotiation = await this.ask('negotiate');
      this.check(run);
      this.negotiation = negotiation as Negotiation;
      await this.open('connect', run);
      const { Response: response } = (await this.ask('start')) as { Response?: string };
      this.check(run);
      if (response !== 'started' || !this.line) throw new Error('The hub did not start.');
      this.state = HUB_STATE.connected;
    } catch (error) {
      if (run === this.run) this.fail(error as Error);
      throw error;
    }
  }

  stop() {
    if (this.state === HUB_STATE.disconnected) return;
    if (this.negotiation) fetch(this.urlOf('abort'), { method: 'POST' }).catch(() => {});
    this.end();
  }

  private check(run: number) {
    if (run !== this.run) throw new Error('The connection was stopped.');
  }

  private fail(error: Error) {
    this.end();
    this.onError(error);
  }

  private end() {
    this.run += 1;
    this.state = HUB_STATE.disconnected;
    clearTimeout(this.silence);
    this.line?.close();
    this.line = undefined;
    for (const { fail } of this.calls.values()) fail(new Error('The connection is closed.'));
    this.calls.clear();
  }

  private urlOf(path: string, more: Record<string, string> = {}) {
    const query = new URLSearchParams({
      transport: 'webSockets',
      clientProtocol: '1.5',
      ...this.fields,
      ...(this.negotiation && { connectionToken: this.negotiation.ConnectionToken }),
      connectionData: JSON.stringify(Object.keys(this.proxies).map((name) => ({ name }))),
      ...more,
    });
    return `${this.address.replace(/\/+$/, '')}/signalr/${path}?${query}`;
  }

  private async ask(path: string): Promise<unknown> {
    const answer = await within(PATIENCE, fetch(this.urlOf(path)));
    if (!answer.ok) throw new Error(`The hub answered ${path} with ${answer.status}.`);
    return answer.json();
  }

  /** Opens the line. A new one is ready when the hub says so, one that is taken up again at once. */
  private open(kind: 'connect' | 'reconnect', run: number) {
    const { KeepAliveTimeout: patience, TransportConnectTimeout: limit } = this.negotiation as Negotiation;
    const heard = { messageId: this.cursor, ...(this.groups && { groupsToken: this.groups }) };
    const url = this.urlOf(kind, kind === 'reconnect' ? heard : {}).replace(/^http/, 'ws');
    return new Promise<void>((ready, fail) => {
      const line = new WebSocket(url);
      this.line = line;
      // Android closes no line that isn't open yet, and never tells of its end.
      const tooLate = setTimeout(() => lose(), (limit + SLACK) * 1000);
      const open = () => {
        clearTimeout(tooLate);
        ready();
      };
      const watch = () => {
        clearTimeout(this.silence);
        if (patience) this.silence = setTimeout(() => lose(), patience * 1000);
      };
      // A dead line may take minutes to close.
      const lose = () => {
        clearTimeout(tooLate);
        if (line !== this.line) return;
        this.line = undefined;
        line.close();
        fail(new Error('The line was lost.'));
        if (run === this.run && this.state === HUB_STATE.connected) void this.reconnect(run);
      };
      line.onopen = () => {
        if (line !== this.line) return line.close();
        watch();
        if (kind === 'reconnect') open();
      };
      line.onmessage = ({ data }) => {
        if (line !== this.line) return;
        watch();
        const message: HubMessage = JSON.parse(String(data));
        this.take(message);
        if (message.S === 1) open();
      };
      line.onclose = lose;
    });
  }

  private take({ C: cursor, G: groups, M: events = [], I: id, R: result, E: problem }: HubMessage) {
    if (cursor) this.cursor = cursor;
    if (groups) this.groups = groups;
    const call = this.calls.get(String(id));
    this.calls.delete(String(id));
    if (problem) call?.fail(new Error(problem));
    else call?.done(result);
    for (const { H: hub, M: event, A: given } of events) this.proxies[hub.toLowerCase()]?.tell(event, given);
  }

  private async reconnect(run: number) {
    this.state = HUB_STATE.reconnecting;
    const end = Date.now() + (this.negotiation as Negotiation).DisconnectTimeout * 1000;
    while (run === this.run && Date.now() < end)
      try {
        await this.open('reconnect', run);
        if (run === this.run) this.state = HUB_STATE.connected;
        return;
      } catch {
        await pause(RETRY);
      }
    if (run === this.run) this.fail(new Error('The connection is lost.'));
  }

  private call(hub: string, method: string, given: unknown[]) {
    return new Promise<unknown>((done, fail) => {
      if (this.state !== HUB_STATE.connected || !this.line) return fail(new Error('There is no connection.'));
      const id = this.callCount++;
      this.calls.set(String(id), { done, fail });
      this.line.send(JSON.stringify({ H: hub, M: method, A: given, I: id }));
    });
  }
}

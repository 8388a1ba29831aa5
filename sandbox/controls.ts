import { Mails } from './mails';
import { Push } from './push';
import type { Received } from './request';
import { School } from './school/School';
import type { Routes, Service, Subject } from './service';
import type { OpenLine } from './sockets';
import { subjects } from './subjects';
import { Tokens } from './tokens';

type Refused = {
  /** With 200, the default, the refusal comes in the envelope, else as a failed request. */
  status?: number;
  code?: number;
  message?: string;
};

/** What the next calls of a path meet instead of, or on the way to, the service. */
type Trouble =
  | { refuse: Refused }
  | { delay: number }
  | { cut: true }
  | { drop: true }
  | { data: unknown }
  | { text: string; status: number };
type Planned = { path: string; left: number; trouble: Trouble };

/** `/*` at the end of a path stands for all paths below it. */
const matches = (pattern: string, path: string) =>
  pattern.endsWith('*')
    ? path.toLowerCase().startsWith(pattern.slice(0, -1).toLowerCase())
    : path.toLowerCase() === pattern.toLowerCase();

/** What a test may do to the service, and ask it. */
export class Controls {
  protected service!: Service;
  protected routes: Routes = {};
  protected sockets: Record<string, OpenLine> = {};
  readonly #tokens = new Tokens();
  readonly #push = new Push();
  #planned: Planned[] = [];
  #cachedKeys = new Map<string, string | null>();
  #received: Received[] = [];
  isStopped = false;

  constructor() {
    this.#begin();
  }

  /** The school on its first day. */
  #begin() {
    const settings = (url: string) => Object.assign({}, ...begun.map((subject) => subject.settings?.(url)));
    const shared = {
      tokens: this.#tokens,
      push: this.#push,
      mails: new Mails(),
      school: new School(),
      uploads: new Map(),
      expected: {},
    };
    this.service = { ...shared, settings };
    const begun: ReturnType<Subject>[] = subjects.map((begin) => begin(this.service));
    this.routes = Object.assign({}, ...begun.map(({ routes }) => routes));
    this.sockets = Object.assign({}, ...begun.map(({ sockets }) => sockets));
    Object.assign(this, ...begun.map(({ controls }) => controls));
  }

  /** Tokens as a sign-in hands them out, for tests that don't go through one. */
  authorize(userId = 'student') {
    return this.service.tokens.issue(userId);
  }

  /** Lets every access token expire; refresh tokens stay good. */
  expireTokens() {
    this.service.tokens.expire();
  }

  /** Refuses the next refreshes, as the token endpoint does with a spent token, or with another status. */
  refuseRefresh(times = 1, status = 400) {
    this.#plan('/OAuth/Token.ashx', times, { refuse: { status } });
  }

  /** Answers the next calls of a path later. */
  delay(path: string, milliseconds: number, times = 1) {
    this.#plan(path, times, { delay: milliseconds });
  }

  /** Cuts off the next calls of a path before the service does anything. */
  cut(path: string, times = 1) {
    this.#plan(path, times, { cut: true });
  }

  /** Loses the answers to the next calls of a path; the service has done what they asked. */
  drop(path: string, times = 1) {
    this.#plan(path, times, { drop: true });
  }

  refuse(path: string, refusal: Refused = {}, times = 1) {
    this.#plan(path, times, { refuse: refusal });
  }

  /** Gives the next calls of a path this data instead of the service's. */
  answer(path: string, data: unknown, times = 1) {
    this.#plan(path, times, { data });
  }

  /**
   * Somebody before the service, such as the sign-in of a hotel's network, answers the next calls of a path. Gives the
   * operation that ends it.
   */
  intercept(path: string, text: string, status = 200, times = 1): () => void {
    return this.#plan(path, times, { text, status });
  }

  /** Sets the version key that a path's answers carry; null leaves it out, undefined returns to the real one. */
  setCachedKey(path: string, key?: string | null) {
    if (key === undefined) this.#cachedKeys.delete(path.toLowerCase());
    else this.#cachedKeys.set(path.toLowerCase(), key);
  }

  /** Nobody reaches the service any more, until `restart`. The app's own files are still there. */
  stop() {
    this.isStopped = true;
  }

  restart() {
    this.isStopped = false;
  }

  /** The calls received so far, oldest first: all of them, or those of one path. */
  received(path = '/*'): Received[] {
    return this.#received.filter((call) => matches(path, call.path));
  }

  /** Sends a notice to the user's devices; with `opened` as if the user had tapped it. */
  notify(userId: string, type: number, extraData?: unknown, opened?: boolean) {
    this.service.push.notify(userId, type, extraData, opened);
  }

  /**
   * Begins anew: the school as on its first day, no calls received, nothing planned. Who is signed in stays so.
   */
  reset() {
    this.#begin();
    this.#planned = [];
    this.#cachedKeys.clear();
    this.#received = [];
    this.isStopped = false;
  }

  /** Keeps the call and says what it meets: delays, and at most one thing that ends it. The others wait. */
  meet(call: Received): Trouble[] {
    this.#received.push(call);
    const met: Planned[] = [];
    for (const planned of this.#planned) {
      if (!matches(planned.path, call.path)) continue;
      met.push(planned);
      planned.left -= 1;
      if (!('delay' in planned.trouble)) break;
    }
    this.#planned = this.#planned.filter(({ left }) => left > 0);
    return met.map(({ trouble }) => trouble);
  }

  cachedKeyOf(path: string, real: string | null) {
    const told = this.#cachedKeys.get(path.toLowerCase());
    return told === undefined ? real : told;
  }

  #plan(path: string, left: number, trouble: Trouble) {
    const planned = { path, left, trouble };
    this.#planned.push(planned);
    return () => {
      this.#planned = this.#planned.filter((other) => other !== planned);
    };
  }
}

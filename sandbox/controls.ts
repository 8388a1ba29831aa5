import type { Received } from './request';
import type { Tokens } from './tokens';

interface Refused {
  /** With 200, the default, the refusal comes in the envelope, else as a failed request. */
  status?: number;
  code?: number;
  message?: string;
}

/** What the next calls of a path meet instead of, or on the way to, the service. */
type Trouble = { refuse: Refused } | { delay: number } | { drop: true } | { data: unknown };
type Planned = { path: string; left: number; trouble: Trouble };

/** `/*` at the end of a path stands for all paths below it. */
const matches = (pattern: string, path: string) =>
  pattern.endsWith('*')
    ? path.toLowerCase().startsWith(pattern.slice(0, -1).toLowerCase())
    : path.toLowerCase() === pattern.toLowerCase();

/**
 * What a test may do to the service, and ask it. In a browser test the same operations are
 * POST /sandbox/control with `{ "do": "refuse", "with": ["/some/path", { "code": 123 }] }`;
 * the answer is the operation's result as JSON, with the content of files in Base64.
 */
export class Controls {
  #tokens: Tokens;
  #planned: Planned[] = [];
  #cachedKeys = new Map<string, string | null>();
  #received: Received[] = [];
  isStopped = false;

  constructor(tokens: Tokens) {
    this.#tokens = tokens;
  }

  /** Lets every access token expire; refresh tokens stay good. */
  expireTokens() {
    this.#tokens.expire();
  }

  /** Refuses the next refreshes, as the token endpoint does with a spent token, or with another status. */
  refuseRefresh(times = 1, status = 400) {
    this.#plan('/OAuth/Token.ashx', times, { refuse: { status } });
  }

  /** Answers the next calls of a path later. */
  delay(path: string, milliseconds: number, times = 1) {
    this.#plan(path, times, { delay: milliseconds });
  }

  /** Cuts the connection of the next calls of a path. They have been received, and do nothing. */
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

  /** Forgets the calls received and everything it was told to do to the next ones. */
  reset() {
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
    this.#planned.push({ path, left, trouble });
  }
}

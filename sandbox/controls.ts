import { NOTICE } from './push';
import type { Received } from './request';
import { School, summarize } from './school/School';
import type { Service } from './service';

type Refused = {
  /** With 200, the default, the refusal comes in the envelope, else as a failed request. */
  status?: number;
  code?: number;
  message?: string;
};

/** What the next calls of a path meet instead of, or on the way to, the service. */
type Trouble = { refuse: Refused } | { delay: number } | { cut: true } | { drop: true } | { data: unknown };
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
  protected service: Service;
  #planned: Planned[] = [];
  #cachedKeys = new Map<string, string | null>();
  #received: Received[] = [];
  isStopped = false;

  constructor(service: Service) {
    this.service = service;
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

  /** The codes that were mailed, oldest first. */
  mails() {
    return this.service.mails;
  }

  /** A student's homework as the service has it now, by its `userHomeworkId`. */
  userHomework(id: string) {
    return this.service.school.homeworks.find(({ userHomeworkId }) => userHomeworkId === id);
  }

  /** Sends a notice to the user's devices; with `opened` as if the user had tapped it. */
  notify(userId: string, type: number, extraData?: unknown, opened?: boolean) {
    this.service.push.notify(userId, type, extraData, opened);
  }

  /** A teacher gives a class a homework of `school/lessons.ts`. */
  assign(homeworkId: string, classId = 'beginners', days = 7) {
    const schoolClass = this.#findClass(classId);
    for (const userId of schoolClass.students) {
      const homework = this.service.school.giveHomework(schoolClass, homeworkId, userId, days);
      this.notify(userId, NOTICE.assignment, summarize(homework));
    }
  }

  /** A teacher takes a homework back from one student. */
  recall(userHomeworkId: string) {
    const homework = this.userHomework(userHomeworkId);
    if (!homework) throw new Error(`There is no homework "${userHomeworkId}".`);
    this.#remove([userHomeworkId]);
    this.notify(homework.userId, NOTICE.recall, { userHomeworkId });
  }

  /** A student leaves a class, and with it the homework that isn't done. */
  leaveClass(userId: string, classId = 'beginners') {
    const schoolClass = this.#findClass(classId);
    schoolClass.students = schoolClass.students.filter((student) => student !== userId);
    const left = this.service.school.homeworks
      .filter((each) => each.userId === userId && each.classId === classId && each.endOn === null)
      .map(({ userHomeworkId }) => userHomeworkId);
    this.#remove(left);
    this.notify(userId, NOTICE.removal, left);
  }

  /** Announces a newer app. */
  announceVersion(version: string) {
    this.service.school.latestVersion = version;
  }

  /**
   * Begins anew: the school as on its first day, no calls received, nothing planned. Who is signed in stays so.
   */
  reset() {
    this.service.school = new School();
    this.service.uploads.clear();
    this.service.mails.length = 0;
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

  #findClass(id: string) {
    const found = this.service.school.classes.find((schoolClass) => schoolClass.id === id);
    if (!found) throw new Error(`There is no class "${id}".`);
    return found;
  }

  #remove(userHomeworkIds: string[]) {
    const { school } = this.service;
    school.homeworks = school.homeworks.filter(
      ({ userHomeworkId }) => !userHomeworkIds.includes(userHomeworkId),
    );
  }

  #plan(path: string, left: number, trouble: Trouble) {
    this.#planned.push({ path, left, trouble });
  }
}

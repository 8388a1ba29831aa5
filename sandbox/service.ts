import type { Push } from './push';
import type { Received } from './request';
import type { Account, School } from './school/School';
import type { Tokens } from './tokens';

/** What the service has and remembers. */
export type Service = {
  tokens: Tokens;
  push: Push;
  school: School;
  /** What was uploaded, by its address. */
  uploads: Map<string, Uint8Array>;
  /** The mails sent with a code to type in, oldest first. */
  mails: { to: string; code: string }[];
};

/** A call that is let in. */
export type Call = Received &
  Service & {
    /** The fields with keys in camel case, whichever way they were sent. */
    fields: Record<string, unknown>;
    /** The address of this service, as the caller reaches it. */
    url: string;
  };

export type UserCall = Call & {
  account: Account;
};

/** Answers with the data of the envelope, or throws a `Refusal`. */
export type Route = {
  /** Sends a version key with the data, so that the app may show it again before it asks. */
  isCached?: boolean;
} & (
  | { answer: (call: UserCall) => unknown; isOpen?: false }
  /** Needs no signed-in user. */
  | { answer: (call: Call) => unknown; isOpen: true }
);

/** By path, in small letters. */
export type Routes = Record<string, Route>;

/** The service says no: status 200 with `is_done` false and these fields. */
export class Refusal extends Error {
  readonly code: number;
  readonly data: unknown;
  constructor(code: number, message: string, data?: unknown) {
    super(message);
    this.code = code;
    this.data = data;
  }
}

/** A field as text; an absent one is empty. */
export const text = (field: unknown) =>
  typeof field === 'string' || typeof field === 'number' ? String(field) : '';

export const record = (field: unknown) =>
  (typeof field === 'object' && field !== null ? field : {}) as Record<string, unknown>;

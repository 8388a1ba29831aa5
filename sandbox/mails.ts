import { randomInt } from 'node:crypto';

import { Refusal, text } from './service';

const WRONG_CODE = 104;

/** The messages with a code to type in, to mail addresses and to phones. */
export class Mails {
  /** Oldest first. */
  sent: { to: string; code: string }[] = [];

  sendCode(to: string) {
    const code = String(randomInt(100_000, 1_000_000));
    this.sent.push({ to, code });
    console.info(`To ${to}: your verification code is ${code}.`);
  }

  /** The last code sent to somebody is good until it has been used: the answer is how to spend it. */
  checkCode(to: string, code: unknown, refusal = 'The verification code is wrong.') {
    const last = this.sent.findLast((mail) => mail.to === to);
    if (!last || last.code !== text(code)) throw new Refusal(WRONG_CODE, refusal);
    return () => {
      this.sent = this.sent.filter((mail) => mail.to !== to);
    };
  }
}

const DAY = 24 * 60 * 60 * 1000;
/** More periods than a phone's engine keeps. */
const PERIODS = 64;

let asked = 0;

export const timeZone = {
  /**
   * To be called when the app returns: somebody may have flown. A phone's engine asks the system for the time zone only when
   * it meets a date from a period that it doesn't know yet. Here is one, some years ahead, and each time another one.
   */
  readAgain() {
    asked = (asked + 1) % PERIODS;
    new Date(Date.now() + (3 * 365 + 40 * asked) * DAY).getTimezoneOffset();
  },
};

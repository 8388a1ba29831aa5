import { within } from '#/common/utils/within';

/** Who comes back from another app by hand may never get an answer from it. */
const LONGEST_ANSWER = 600_000;

const holds = new Set<object>();

/** A new version waits for what it would break off. Gives the operation that lets it begin. */
export function holdUpdates() {
  const hold = {};
  holds.add(hold);
  return () => void holds.delete(hold);
}

/** Holds new versions back while the phone or another app asks the student something. Gives the answer. */
export function whileAsking<Answer>(answer: Promise<Answer>) {
  const letGo = holdUpdates();
  within(LONGEST_ANSWER, answer).then(letGo, letGo);
  return answer;
}

export const areUpdatesHeld = () => holds.size > 0;

let isCalled = false;

/** A notice or a link calls the app to the front: where it leads would be lost with a new start. */
export function noteCall() {
  isCalled = true;
}

/** Whether one has done so since the last time that somebody asked. */
export function takeCall() {
  const wasCalled = isCalled;
  isCalled = false;
  return wasCalled;
}

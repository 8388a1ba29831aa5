import { afterAll, afterEach, beforeAll } from 'vitest';

import type { Phone } from './phone';

declare global {
  /** The phone that a test runs on, if it isn't a browser. */
  var phone: Phone | undefined;
}

// It outlives the app, which each test file loads anew.
globalThis.phone ??= (await import('./phone')).phone;
const { begin, call, clear, endAll, faults } = globalThis.phone;
// Neither runs for a file whose tests are all left out here.
beforeAll(begin);
afterAll(clear);

afterEach(() => {
  endAll();
  call.isOn = false;
  const [fault] = faults.splice(0);
  if (fault) throw fault;
});

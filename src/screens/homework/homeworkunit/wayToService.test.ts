import { expect, test } from 'vitest';

import { wayToService } from './wayToService';

// Whether the device may queue, is connected, the service is asked, and the earlier work is done.
test.each([
  [true, true, true, true, 'direct'],
  [true, true, true, false, 'wait'],
  [true, true, false, true, 'queued'],
  [true, true, false, false, 'queued'],
  [true, false, true, true, 'queued'],
  [true, false, true, false, 'queued'],
  [true, false, false, true, 'queued'],
  [true, false, false, false, 'queued'],
  [false, true, true, true, 'direct'],
  [false, true, true, false, 'wait'],
  [false, true, false, true, 'queued'],
  [false, true, false, false, 'wait'],
  [false, false, true, true, 'queued'],
  [false, false, true, false, 'wait'],
  [false, false, false, true, 'queued'],
  [false, false, false, false, 'wait'],
])('queues %s, connected %s, asks %s, done %s: %s', (mayQueue, isConnected, asksService, isDone, way) => {
  expect(wayToService({ mayQueue, isConnected, asksService, isDone })).toBe(way);
});

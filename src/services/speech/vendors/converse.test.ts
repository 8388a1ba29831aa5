import { afterEach, expect, test, vi } from 'vitest';

import { converse } from './converse';

afterEach(() => vi.unstubAllGlobals());

/** A line on Android that hears one message, answers it and is closed. */
const stubLine = (reason: string) =>
  vi.stubGlobal(
    'WebSocket',
    class {
      onopen = () => {};
      onmessage = (_: object) => {};
      onclose = (_: object) => {};
      constructor() {
        setTimeout(() => this.onopen());
      }
      send() {
        setTimeout(() => {
          this.onmessage({ data: '"你"' });
          this.onclose({ code: 1006, reason });
        });
      }
    },
  );

test('what was heard counts when the service closes the line without a code, not when the line breaks', async () => {
  stubLine('Code 1005 is reserved and may not be used.');
  expect(await converse('wss://speech', ['said'], () => false)).toEqual(['你']);
  stubLine('Read error: ssl=0x7a61005c48: I/O error during system call, Connection reset by peer');
  await expect(converse('wss://speech', ['said'], () => false)).rejects.toMatchObject({
    problem: 'CONNECTION_ERROR',
  });
});

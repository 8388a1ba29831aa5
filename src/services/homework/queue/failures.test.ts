import { expect, test } from 'vitest';

import { isPassingFailure, plainError } from './failures';

test('makes a record of any failure that can be stored', () => {
  const circular: Record<string, unknown> = { code: 7 };
  circular.itself = circular;
  const error = Object.assign(new Error('No.'), { code: 7 });
  expect([error, circular, 'No.', undefined].map(plainError)).toEqual([
    { message: 'No.', code: 7 },
    { code: 7 },
    { message: 'No.' },
    null,
  ]);
});

test('keeps neither long pages nor what grants access', () => {
  const message = "The token '0a1b2c3d4e5f' has expired: wss://speech/v1?token=0a1b2c3d4e5f&lang=zh";
  expect(
    plainError({ data: 'x'.repeat(5000), message, accessToken: '0a1b2c3d4e5f', code: 40000001 }),
  ).toEqual({
    data: `${'x'.repeat(300)}…`,
    message: "The token '…' has expired: wss://speech/v1?token=…&lang=zh",
    accessToken: '…',
    code: 40000001,
  });
});

test.each([
  [{ ok: false, status: null, problem: 'TIMEOUT_ERROR', data: null }, true],
  [{ ok: false, status: 503, problem: 'HTTP 503', data: null }, true],
  [{ code: -1000, message: -1000 }, true],
  [{ ok: false, status: 500, problem: 'HTTP 500', data: null }, true],
  [{ ok: false, status: 400, problem: 'HTTP 400', data: null }, false],
  [{ ok: true, status: 200, problem: null, data: null, code: 1 }, false],
  [{ ok: false, status: null, problem: null, data: null, message: 'There is no such file.' }, false],
  [null, false],
])('knows whether %j says nothing about the work', (error, expected) => {
  expect(isPassingFailure(error)).toBe(expected);
});

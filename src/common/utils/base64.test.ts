import { expect, test } from 'vitest';

import { base64ToBytes, base64ToText, bytesToBase64, textToBase64 } from './base64';

test('writes text as UTF-8 and reads it back', () => {
  expect(textToBase64('id:你好')).toBe('aWQ65L2g5aW9');
  expect(base64ToText('aWQ65L2g5aW9')).toBe('id:你好');
});

test('carries more bytes than one piece holds', () => {
  const bytes = Uint8Array.from({ length: 70_001 }, (_, index) => index % 256);
  expect(base64ToBytes(bytesToBase64(bytes))).toEqual(bytes);
});

import { expect, test } from 'vitest';

import { inPlainWords } from './fullDevice';

test.each([
  ['QuotaExceededError', true],
  ['write failed: ENOSPC (No space left on device)', true],
  ['You can’t save the file “a” because the volume “b” is out of space.', true],
  ['未能完成操作。设备上没有剩余空间', true],
  ['failed to write extracted file', true],
  ['response has status: 404', false],
])('of a device without room everybody reads the same: %s', (message, isFull) => {
  const error = new Error(message);
  if (isFull) expect(inPlainWords(error)).toMatchObject({ message: 'No space is left on this device.' });
  else expect(inPlainWords(error)).toBe(error);
});

import { expect, test, vi } from 'vitest';

import { keyValueStore } from '#/platform/keyValueStore';
import { leaveApp, returnToApp } from '../../test/appLife';
import { DocumentSaver, loadDocument } from './DocumentSaver';
import { Logger } from './Logger';
import { TICK } from './utils/waiting';

test('a full device is told of once, until everything could be written again', async () => {
  vi.useFakeTimers();
  vi.spyOn(Logger, 'log').mockReturnValue();
  const tellFull = vi.spyOn(DocumentSaver, 'tellFull');
  const savers = ['small', 'large'].map((key) => new DocumentSaver(key, () => key));
  const write = vi.spyOn(keyValueStore, 'setItem');
  const failing = (keys: string[], error: unknown) => async (key: string) => {
    if (keys.includes(key)) throw error;
  };
  const save = async () => {
    for (const saver of savers) void saver.save();
    await vi.advanceTimersByTimeAsync(2 * TICK);
  };
  const full = new DOMException('', 'QuotaExceededError');

  write.mockImplementation(failing(['small', 'large'], new Error('The disk is tired.')));
  await save();
  expect(tellFull).not.toHaveBeenCalled();
  write.mockImplementation(failing(['small', 'large'], full));
  await save();
  write.mockImplementation(failing(['large'], full));
  await save();
  write.mockImplementation(failing(['small', 'large'], full));
  await save();
  expect(tellFull).toHaveBeenCalledTimes(1);
  write.mockImplementation(failing([], full));
  await save();
  write.mockImplementation(failing(['large'], new Error('database or disk is full (code 13)')));
  await save();
  expect(tellFull).toHaveBeenCalledTimes(2);
});

test.each([
  ['that stays out of reach', 'database disk image is malformed', true],
  ['on a full device', 'database or disk is full', false],
  ['on an iPhone that nobody has unlocked yet', 'unable to open database file', false],
])('the app goes without a document %s: %s', async (place, message, goesWithout) => {
  vi.spyOn(keyValueStore, 'getItem').mockRejectedValue(new Error(message));
  const goWithout = vi.spyOn(keyValueStore, 'goWithout').mockReturnValue();
  const load = () => expect(loadDocument(place)).rejects.toThrow(message);
  if (place.includes('unlocked')) leaveApp();
  await load();
  expect(goWithout).not.toHaveBeenCalled();
  await load();
  expect(goWithout).toHaveBeenCalledTimes(Number(goesWithout));
  returnToApp();
});

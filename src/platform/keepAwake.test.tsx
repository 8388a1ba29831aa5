import { fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { AudioPlayerBar } from '#/components/media/AudioPlayerBar';
import { files } from '#/platform/files';
import { openStage } from '../../test/openStage';
import { keepAwake } from './keepAwake';
import { recordWith } from './recorder/recordWith';

/** Whether the screen has been lit, and put out, as often as that happened. */
const changes: boolean[] = [];
let locks = 0;
const count = (by: number) => {
  const wasLit = locks > 0;
  locks += by;
  if (wasLit !== locks > 0) changes.push(!wasLit);
};
/** What has happened since it was asked last. */
const look = async () => {
  await vi.advanceTimersByTimeAsync(0);
  return changes.splice(0);
};

beforeEach(() => {
  vi.useFakeTimers();
  const request = async () => {
    count(1);
    return { release: () => count(-1) };
  };
  vi.stubGlobal('navigator', Object.create(navigator, { wakeLock: { value: { request } } }));
});

test('the screen is lit as long as anybody wants it, and doesn’t go out from one wish to the next', async () => {
  const ends = [keepAwake(), keepAwake()];
  expect(await look()).toEqual([true]);
  ends[0]?.();
  ends[0]?.();
  expect(await look()).toEqual([]);
  ends[1]?.();
  const end = keepAwake();
  expect(await look()).toEqual([]);
  end();
  expect(await look()).toEqual([false]);
});

test('who reads aloud, speaks a dialogue or hears an article needn’t touch the screen', async () => {
  vi.spyOn(files, 'writeBytes').mockResolvedValue();
  const stop = await recordWith(async () => async () => {}).record('/a.wav', () => {});
  expect(await look()).toEqual([true]);
  void stop();
  expect(await look()).toEqual([false]);

  const stage = openStage('aA', { continuous: true });
  expect(await look()).toEqual([]);
  stage.press('record');
  await vi.advanceTimersByTimeAsync(30_000);
  expect(stage.run.step.is).toBe('done');
  expect(await look()).toEqual([true, false]);
  stage.close();

  render(<AudioPlayerBar url="https://school.test/article.mp3" />);
  fireEvent.click(screen.getByRole('button', { name: 'Play' }));
  expect(await look()).toEqual([true]);
  fireEvent.click(screen.getByRole('button', { name: 'Pause' }));
  expect(await look()).toEqual([false]);
});

import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { rest } from '#/common/utils/waiting';
import { RootHost } from '#/components/ui/RootHost';
import { hearSounds } from '../../../test/hearSounds';
import { AudioPlayerBar } from './AudioPlayerBar';
import { Speaker } from './Speaker';
import { sound } from './sound';
import { soundTurn } from './soundTurn';

const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }));

test('a sound button plays its recordings one after the other, and tells how far it is', () => {
  const sounds = hearSounds();
  const onEnd = vi.fn();
  render(<Speaker path={['https://school.test/1.mp3', 'https://school.test/2.mp3']} onEnd={onEnd} />);
  const speaker = screen.getByRole('button', { name: 'Play', busy: false });
  press('Play');
  expect(speaker.getAttribute('aria-busy')).toBe('true');
  sounds.load();
  expect(speaker.getAttribute('aria-busy')).toBe('false');
  press('Play'); // changes nothing
  sounds.end();
  sounds.load();
  expect([sounds.started, onEnd.mock.calls]).toEqual([['1.mp3', '2.mp3'], []]);
  sounds.end();
  expect([speaker.getAttribute('aria-pressed'), onEnd.mock.calls]).toEqual(['false', [[]]]);
});

test('beside a line of a dialogue, a second press ends the recording', () => {
  const sounds = hearSounds();
  render(<Speaker path="https://school.test/1.mp3" kind="line" />);
  press('Play');
  sounds.load();
  expect(sounds.playing).toEqual(['1.mp3']);
  press('Play');
  expect(sounds.playing).toEqual([]);
});

test('a recording that is missing ends the row, and the button rests', () => {
  const sounds = hearSounds();
  const told = { onEnd: vi.fn(), onError: vi.fn() };
  sound.play(['https://school.test/missing.mp3', 'https://school.test/2.mp3'], told);
  sounds.fail();
  expect([sounds.playing, told.onEnd.mock.calls, told.onError.mock.calls]).toEqual([[], [], [[]]]);
});

test.each([
  ['is missing', (sounds: ReturnType<typeof hearSounds>) => sounds.fail()],
  ['never comes', () => act(() => vi.advanceTimersByTime(30_000))],
])('a learner is told of a recording that %s, and nothing waits for it', (_, lose) => {
  vi.useFakeTimers();
  const sounds = hearSounds();
  const onEnd = vi.fn();
  render(
    <RootHost>
      <Speaker path="https://school.test/missing.mp3" onEnd={onEnd} />
    </RootHost>,
  );
  press('Play');
  lose(sounds);
  screen.getByText("This recording can't be played.");
  expect(onEnd).toHaveBeenCalledTimes(1);

  press('Play');
  sounds.load();
  act(() => vi.advanceTimersByTime(60_000));
  expect(sounds.playing).toEqual(['missing.mp3']);
  sounds.end();
});

const ARTICLE = 'https://school.test/article.mp3';

/** An article's bar, with a recording of this length. */
function openBar(duration = 60) {
  const sounds = hearSounds();
  let bar: AudioPlayerBar | undefined;
  const view = render(
    <AudioPlayerBar
      url={ARTICLE}
      onMounted={(mounted) => {
        bar = mounted;
      }}
    />,
  );
  sounds.load(duration);
  const slider = screen.getByRole<HTMLInputElement>('slider');
  return {
    ...view,
    sounds,
    /** What the owner does when the exercise is handed in. */
    stop: () => act(() => bar?._onPlayEnd()),
    drag: (...places: number[]) => {
      for (const place of places) fireEvent.input(slider, { target: { value: String(place) } });
    },
    letGo: () => fireEvent(slider, new Event('change')),
  };
}

test.each([
  [0, '00:00'],
  [59.9, '00:59'],
  [61, '01:01'],
  [3725, '62:05'],
])('a recording of %d seconds takes %s', (duration, text) => {
  openBar(duration);
  expect(screen.getAllByText(text).length).toBeGreaterThan(0);
});

test('the bar jumps within the recording, changes its speed and begins anew after the end', async () => {
  const { sounds, stop } = openBar();
  const forward = screen.getByRole<HTMLButtonElement>('button', { name: /Forward/ });
  expect(forward.getAttribute('aria-disabled')).toBe('true');
  press('Play');
  sounds.goOn(10);
  press(/Back/);
  expect(sounds.position).toBe(0);
  press(/Forward/);
  expect(sounds.position).toBe(15);
  // An iPhone still tells where it was.
  sounds.goOn(15);
  press(/Forward/);
  expect(sounds.position).toBe(30);
  await act(() => rest(10));
  sounds.goOn(50);
  press(/Forward/);
  expect(sounds.position).toBe(59);
  for (const rate of [1, 1.5, 2, 0.5, 1]) press(`Speed ${rate}x`);

  stop();
  expect([sounds.playing, forward.getAttribute('aria-disabled')]).toEqual([[], 'true']);
  sounds.goOn(59.2); // one that was on its way
  screen.getByText('00:00');
  press('Play');
  expect([sounds.playing, sounds.position]).toEqual([['article.mp3'], 0]);
});

test.each([
  ['is missing', ARTICLE],
  ['was never there', ''],
])('a learner is told of an article’s recording that %s once he wants to hear it', (_, url) => {
  vi.useFakeTimers();
  const sounds = hearSounds();
  render(
    <RootHost>
      <AudioPlayerBar url={url} />
    </RootHost>,
  );
  if (url) sounds.fail();
  expect(screen.queryByText("This recording can't be played.")).toBeNull();
  press('Play');
  if (url) sounds.fail();
  screen.getByText("This recording can't be played.");
  screen.getByRole('button', { name: 'Play' });
  act(() => vi.advanceTimersByTime(2000)); // the message goes
});

test('what a call has silenced can be played on, and does nothing by itself', () => {
  vi.useFakeTimers();
  const { sounds } = openBar();
  press('Play');
  sounds.interrupt();
  act(() => vi.advanceTimersByTime(1000)); // only a notice
  sounds.resume();
  sounds.interrupt();
  act(() => vi.advanceTimersByTime(1000));
  screen.getByRole('button', { name: 'Pause' });
  act(() => vi.advanceTimersByTime(1000));
  expect(sounds.playing).toEqual([]);
  const pause = vi.mocked(HTMLMediaElement.prototype.pause);
  pause.mockClear();
  sounds.resume();
  expect(pause).toHaveBeenCalled();
  press('Play');
  expect(sounds.playing).toEqual(['article.mp3']);
});

test('dragging lets the recording rest, and it goes on where the thumb is let go', () => {
  const { sounds, drag, letGo } = openBar();
  press('Play');
  sounds.goOn(5);
  drag(20, 30);
  expect(sounds.playing).toEqual([]);
  screen.getByText('00:05');
  screen.getByRole('button', { name: 'Pause' });
  letGo();
  expect([sounds.playing, sounds.position]).toEqual([['article.mp3'], 30]);

  sounds.end();
  drag(40);
  letGo();
  press('Pause');
  press('Play');
  expect(sounds.position).toBe(40);
});

test('only one thing sounds at a time, and nothing once its screen has left', () => {
  const { sounds, unmount } = openBar();
  press('Play');
  act(() => sound.play('https://school.test/1.mp3'));
  expect(sounds.playing).toEqual(['1.mp3']);
  press('Play');
  expect(sounds.playing).toEqual(['article.mp3']);
  act(soundTurn.end);
  expect(sounds.playing).toEqual([]);
  press('Play');
  unmount();
  expect(sounds.playing).toEqual([]);
});

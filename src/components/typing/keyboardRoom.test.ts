import { beforeEach, expect, test, vi } from 'vitest';

import { keyboardRoom, type Lift } from './keyboardRoom';

const lift = { raise: vi.fn(), lower: vi.fn() } satisfies Lift;
/** Its lower edge lies at 960. */
const view = {
  measureInWindow: vi.fn((tell) => tell(0, 920, 300, 40)),
  getBoundingClientRect: () => undefined,
};
const keyboard = { top: 976, height: 200 };

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  Object.assign(keyboardRoom.settings, { liftsApp: true, scrolls: true, offset: 4 });
  keyboardRoom.keyboardHidden();
  keyboardRoom.follow({ view, lift });
  keyboardRoom.bar.set(44);
});

test('a field comes up once the keyboard stands, above the bar upon it', () => {
  keyboardRoom.keyboardShown({ ...keyboard, top: 990 });
  vi.advanceTimersByTime(200);
  keyboardRoom.keyboardShown(keyboard);
  vi.advanceTimersByTime(399);
  expect(view.measureInWindow).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(lift.raise.mock.calls).toEqual([[32, 932]]);
  vi.advanceTimersByTime(1000);
  expect(lift.raise).toHaveBeenCalledOnce();
  keyboardRoom.keyboardHidden();
  expect(lift.lower).toHaveBeenCalledOnce();
});

test('a field that isn’t covered stays where it is, and from it the page can be scrolled to the ones below', () => {
  keyboardRoom.bar.set(0);
  keyboardRoom.keyboardShown(keyboard);
  vi.advanceTimersByTime(1000);
  expect(lift.raise.mock.calls).toEqual([[0, 976]]);
});

test('it waits until nothing scrolls around it any more', () => {
  keyboardRoom.keyboardShown(keyboard);
  for (let i = 0; i < 10; i++) {
    vi.advanceTimersByTime(90);
    keyboardRoom.scrolled(lift);
    keyboardRoom.scrolled({ ...lift });
  }
  expect(view.measureInWindow).not.toHaveBeenCalled();
  vi.advanceTimersByTime(250);
  expect(lift.raise).toHaveBeenCalledOnce();
});

test('a field that was measured while its page still moved comes up all the way', () => {
  keyboardRoom.keyboardShown(keyboard);
  vi.advanceTimersByTime(400);
  keyboardRoom.scrolled(lift);
  vi.advanceTimersByTime(250);
  expect(lift.raise).toHaveBeenCalledTimes(2);
  // By then the student may have scrolled it away himself.
  vi.advanceTimersByTime(1000);
  keyboardRoom.scrolled(lift);
  vi.advanceTimersByTime(250);
  expect(lift.raise).toHaveBeenCalledTimes(2);
});

test('a field that comes into another line by what is typed is shown again, but not with each letter', () => {
  let line = 300;
  const page = { ...lift, placeOf: () => line, show: vi.fn() };
  keyboardRoom.follow({ view, lift: page });
  keyboardRoom.keyboardShown(keyboard);
  keyboardRoom.grown();
  expect(page.show).not.toHaveBeenCalled();
  line = 340;
  keyboardRoom.grown();
  keyboardRoom.grown();
  expect(page.show.mock.calls).toEqual([[view]]);
});

test.each<[string, () => void]>([
  ['the keyboard has gone again', () => keyboardRoom.keyboardHidden()],
  ['nobody types any more', () => keyboardRoom.follow(null)],
  [
    'scroll views have to rest',
    () => {
      keyboardRoom.settings.scrolls = false;
    },
  ],
])('it stays where it is when %s', (_, change) => {
  keyboardRoom.keyboardShown(keyboard);
  vi.advanceTimersByTime(200);
  change();
  vi.advanceTimersByTime(1000);
  expect(lift.raise).not.toHaveBeenCalled();
});

test.each([
  { bar: 0, up: [148, 816], back: [-148, 976] },
  // The field hadn't come above the bar before.
  { bar: 44, up: [192, 772], back: [-160, 932] },
])('it makes room for the radicals, and comes back above a bar of $bar', ({ bar, up, back }) => {
  keyboardRoom.bar.set(bar);
  keyboardRoom.keyboardShown(keyboard);
  keyboardRoom.keepFree(160);
  keyboardRoom.keepFree(0);
  expect(lift.raise.mock.calls).toEqual([up, back]);
});

import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { keyboardRoom } from '#/components/typing/keyboardRoom';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { system } from '#/platform/system';
import { ContinueFooter, FOOTER } from './ContinueFooter';
import { ExerciseFrame } from './ExerciseFrame';

const raise = vi.fn();
const field = {
  view: {
    measureInWindow: vi.fn((tell) => tell(0, 600, 300, 40)),
    getBoundingClientRect: () => undefined,
    focus: () => {},
    blur: () => {},
  },
  lift: { raise, lower: () => {} },
  takesPinyin: true,
  customIMECandidates: false,
  write: () => {},
};

test('it rises when nobody writes any more, not over the field that one goes to, and stays then', () => {
  vi.useFakeTimers();
  const draw = (onContinue?: () => void) => <ExerciseFrame onContinue={onContinue}>{null}</ExerciseFrame>;
  const { queryByText, rerender } = render(draw());
  const after = (change: () => void, time = 0) => {
    act(change);
    act(() => void vi.advanceTimersByTime(time));
    return queryByText('Continue') !== null;
  };
  after(() => PYIMEManager.focus(field, ''));
  const isThere = [
    after(() => {
      PYIMEManager.blur(field);
      rerender(draw(() => {}));
    }, 300),
    after(() => PYIMEManager.focus(field, ''), 1000),
    after(() => PYIMEManager.blur(field), 1000),
    after(() => PYIMEManager.focus(field, '')),
  ];
  expect(isThere).toEqual([false, false, true, true]);
  after(() => PYIMEManager.blur(field));
});

test('without a keyboard on the screen it stands above the bar for pinyin, and the field above both', () => {
  vi.useFakeTimers();
  const bar = PYIMEManager.editBarHeight();
  PYIMEManager.enableIME(true);
  PYIMEManager.focus(field, '');
  PYIMEManager.blur(field);
  expect(keyboardRoom.bar.get()).toBe(bar);

  const { container } = render(<ContinueFooter onContinue={() => {}} />);
  const room = () =>
    Number.parseFloat(getComputedStyle(container.firstElementChild as Element).marginBottom) || 0;
  // The bar is about to go.
  expect(room()).toBe(0);

  act(() => PYIMEManager.focus(field, ''));
  keyboardRoom.keyboardShown({ top: 640, height: 0 });
  vi.advanceTimersByTime(1000);
  expect(room()).toBe(system.isBrowser ? bar : 0);
  expect(raise.mock.calls[0]?.[0]).toBe(system.isBrowser ? bar + FOOTER : bar);

  act(() => keyboardRoom.keyboardHidden());
  expect(room()).toBe(0);
});

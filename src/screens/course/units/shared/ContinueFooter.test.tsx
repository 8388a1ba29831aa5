import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { keyboardRoom } from '#/components/typing/keyboardRoom';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { system } from '#/platform/system';
import { ContinueFooter, FOOTER } from './ContinueFooter';

test('without a keyboard on the screen it stands above the bar for pinyin, and the field above both', () => {
  vi.useFakeTimers();
  const raise = vi.fn();
  const view = { measureInWindow: vi.fn((tell) => tell(0, 600, 300, 40)), focus: () => {}, blur: () => {} };
  const field = {
    view,
    lift: { raise, lower: () => {} },
    takesPinyin: true,
    customIMECandidates: false,
    write: () => {},
  };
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

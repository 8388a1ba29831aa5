import { act, render } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { keyboardRoom } from '#/components/typing/keyboardRoom';
import { system } from '#/platform/system';
import { ContinueFooter, FOOTER } from './ContinueFooter';

test('without a keyboard on the screen it stands above the bar for pinyin, and the field above both', () => {
  vi.useFakeTimers();
  const { container } = render(<ContinueFooter onContinue={() => {}} />);
  const room = () =>
    Number.parseFloat(getComputedStyle(container.firstElementChild as Element).marginBottom) || 0;
  expect(room()).toBe(0);

  const raise = vi.fn();
  const view = { measureInWindow: vi.fn((tell) => tell(0, 600, 300, 40)) };
  act(() => keyboardRoom.bar.set(44));
  keyboardRoom.follow({ view, lift: { raise, lower: () => {} } });
  keyboardRoom.keyboardShown({ top: 640, height: 0 });
  vi.advanceTimersByTime(1000);
  expect(room()).toBe(system.isBrowser ? 44 : 0);
  expect(raise.mock.calls[0]?.[0]).toBe(system.isBrowser ? 44 + FOOTER : 44);

  act(() => keyboardRoom.keyboardHidden());
  expect(room()).toBe(0);
});

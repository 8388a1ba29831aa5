import { act, render } from '@testing-library/react';
import { AccessibilityInfo } from 'react-native';
import { expect, test, vi } from 'vitest';

import { system } from '#/platform/system';
import { ToastHost, toastHost } from './ToastHost';

test.skipIf(system.isBrowser)(
  'who hears a phone is told each message once, also one that comes again',
  () => {
    const say = vi.spyOn(AccessibilityInfo, 'announceForAccessibilityWithOptions');
    const { rerender } = render(<ToastHost />);
    for (const text of ['Wrong password', 'Wrong password', '']) {
      act(() => void toastHost.show({ text }));
      rerender(<ToastHost />);
    }
    expect(say.mock.calls.map(([text]) => text)).toEqual(['Wrong password', 'Wrong password']);
  },
);

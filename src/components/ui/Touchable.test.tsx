import { act, fireEvent, render } from '@testing-library/react';
import { Text } from 'react-native';
import { expect, test, vi } from 'vitest';

import { system } from '#/platform/system';
import { Touchable } from './Touchable';

test.runIf(system.isBrowser)('after a long press the finger taps nothing that has come under it', () => {
  vi.useFakeTimers();
  const onLongPress = vi.fn();
  const { getByText } = render(
    <Touchable onLongPress={onLongPress}>
      <Text>Hello</Text>
    </Touchable>,
  );
  const target = getByText('Hello');
  const touches = [{ target, identifier: 0, pageX: 5, pageY: 5 }];
  /** Whether the browser makes a tap of it. */
  const touch = (milliseconds: number) => {
    fireEvent.touchStart(target, { touches, changedTouches: touches });
    act(() => vi.advanceTimersByTime(milliseconds));
    return fireEvent.touchEnd(target, { touches: [], changedTouches: touches });
  };
  expect(touch(100)).toBe(true);
  expect(touch(1000)).toBe(false);
  expect(onLongPress).toHaveBeenCalledTimes(1);
  expect(touch(100)).toBe(true);
});

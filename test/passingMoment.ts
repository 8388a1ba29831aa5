import { act } from '@testing-library/react';
import { vi } from 'vitest';

/** Lets the moment pass in which somebody who has left a field may open another one. */
export function passingMoment(leave: () => void, time = 1000) {
  vi.useFakeTimers();
  leave();
  act(() => void vi.advanceTimersByTime(time));
  vi.useRealTimers();
}

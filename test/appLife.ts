import { act } from '@testing-library/react';
import { vi } from 'vitest';

const become = (state: DocumentVisibilityState) => {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
};

/** The student goes to another app. */
export const leaveApp = () => become('hidden');
export const returnToApp = () => become('visible');

import type { Share } from './types';

export const share: Share = async (text) => {
  try {
    await navigator.share?.({ text });
  } catch (error) {
    // The user closed the sheet.
    if (!(error instanceof DOMException && error.name === 'AbortError')) throw error;
  }
};

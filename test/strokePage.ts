import { act, screen } from '@testing-library/react';

/** The page on which a character is written. */
export const frame = () => screen.getByTitle<HTMLIFrameElement>(/^\s*$/);

/** What it says to the app. */
export const say = (message: string) =>
  act(() => {
    dispatchEvent(new MessageEvent('message', { source: frame().contentWindow, data: { message } }));
  });

import { fireEvent, screen } from '@testing-library/react';
import { Svg } from 'react-native-svg';
import { vi } from 'vitest';

/** Draws a stroke on the page that is open. "Save" then gives this as its picture. */
export function drawOnPage(picture: string) {
  const canvas = screen.getByRole('dialog').querySelector('svg')?.parentElement as HTMLElement;
  fireEvent.mouseDown(canvas, { buttons: 1 });
  fireEvent.mouseUp(canvas);
  vi.spyOn(Svg.prototype, 'toDataURL').mockImplementation((done) => done(picture));
}

import { fireEvent, screen } from '@testing-library/react';

/** Opens the sheet by what stands in its place, writes, and sends the text or puts the sheet away. */
export function answerInSheet(shown: RegExp, value: string, end: 'send' | 'leave' = 'send') {
  fireEvent.click(screen.getAllByRole('button', { name: shown }).at(-1) as HTMLElement);
  fireEvent.change(screen.getByRole('textbox'), { target: { value } });
  if (end === 'send') fireEvent.click(screen.getByRole('button', { name: 'Send' }));
  else fireEvent.keyUp(window, { key: 'Escape' });
}

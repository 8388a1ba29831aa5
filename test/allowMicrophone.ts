import { act, fireEvent, screen } from '@testing-library/react';
import { vi } from 'vitest';

import { permissions } from '#/platform/permissions';
import { recorder } from '#/platform/recorder';
import { speechTokens } from '#/services/speech/speechTokens';

/** Lets a test speak. Gives the paths of the recordings that are complete. */
export function allowMicrophone() {
  const recorded: string[] = [];
  vi.spyOn(permissions, 'request').mockResolvedValue({ camera: true, microphone: true });
  vi.spyOn(recorder, 'record').mockImplementation(async (path) => async () => void recorded.push(path));
  vi.spyOn(speechTokens, 'getGoodToken').mockResolvedValue({});
  vi.spyOn(speechTokens, 'renewEarly').mockReturnValue();
  return recorded;
}

const settle = () => act(() => new Promise<void>((done) => void setTimeout(done, 5)));

/** Presses the speech box's microphone, as soon as that can be done. */
export async function pressRecord() {
  await screen.findByLabelText('Record', { selector: ':not([aria-disabled=true])' });
  await settle();
  fireEvent.click(screen.getByLabelText('Record'));
  await settle();
}

/** Records something with the speech box. */
export async function speak() {
  await pressRecord();
  fireEvent.click(screen.getByText(/^click wave to /i));
  await settle();
}

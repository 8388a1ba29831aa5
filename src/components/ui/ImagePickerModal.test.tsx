import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { createRef } from 'react';
import { expect, test, vi } from 'vitest';

import '#/translations';
import { imagePicker } from '#/platform/imagePicker';
import type { ImagePickerAnswer } from '#/platform/imagePicker/types';
import { permissions } from '#/platform/permissions';
import { ImagePickerModal } from './ImagePickerModal';
import { RootHost } from './RootHost';

function open() {
  const dialog = createRef<ImagePickerModal>();
  const { unmount } = render(<ImagePickerModal ref={dialog} />, { wrapper: RootHost });
  const ask = () => {
    const callback = vi.fn();
    act(() => dialog.current?.showImagePicker(null, callback));
    return callback;
  };
  return { ask, unmount };
}

const press = async (name: string) => fireEvent.click(await screen.findByRole('button', { name }));
const picture = { uri: 'blob:1', fileName: 'me.jpg', type: 'image/jpeg', width: 10, height: 10 };

test.each<[string, ImagePickerAnswer, object]>([
  ['a picture', { assets: [picture] }, picture],
  ['nothing', {}, {}],
  ['a cancel', { didCancel: true }, { didCancel: true }],
  ['a failure', { errorMessage: 'No space' }, { errorMessage: 'No space' }],
])('hands on %s from the library', async (_, answer, result) => {
  vi.spyOn(imagePicker, 'launchLibrary').mockResolvedValue(answer);
  const callback = open().ask();
  await press('Pick Photo');
  await waitFor(() => expect(callback).toHaveBeenCalledExactlyOnceWith(result));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
});

test('serves one request at a time and answers it once', async () => {
  let pick = (_: ImagePickerAnswer) => {};
  const late = new Promise<ImagePickerAnswer>((resolve) => {
    pick = resolve;
  });
  vi.spyOn(imagePicker, 'launchLibrary').mockReturnValueOnce(late);
  const { ask } = open();
  const first = ask();
  const ignored = ask();
  await press('Pick Photo');
  fireEvent.keyUp(document.body, { key: 'Escape' });
  expect(first).toHaveBeenCalledExactlyOnceWith({ didCancel: true });

  const second = ask();
  pick({ assets: [picture] });
  await late;
  await press('Cancel');
  expect(second).toHaveBeenCalledExactlyOnceWith({ didCancel: true });
  expect(first).toHaveBeenCalledOnce();
  expect(ignored).not.toHaveBeenCalled();
});

test('stays open when the camera is refused, and may ask again', async () => {
  const request = vi.spyOn(permissions, 'request').mockResolvedValue({ camera: false, microphone: false });
  const launchCamera = vi.spyOn(imagePicker, 'launchCamera').mockResolvedValue({ assets: [picture] });
  const callback = open().ask();
  await press('Take Photo');
  await screen.findByText('No permission');
  expect(launchCamera).not.toHaveBeenCalled();
  expect(callback).not.toHaveBeenCalled();

  request.mockResolvedValue({ camera: true, microphone: false });
  await press('Take Photo');
  await waitFor(() => expect(callback).toHaveBeenCalledExactlyOnceWith(picture));
});

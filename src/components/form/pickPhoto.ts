import type { ImagePickerModal, ImagePickerResult } from '#/components/ui/ImagePickerModal';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { FilePart } from '#/platform/formData/types';
import { system } from '#/platform/system';

const options = {
  quality: 1,
  maxWidth: 500,
  maxHeight: 500,
  storageOptions: { skipBackup: true, waitUntilSaved: true },
};

const toFilePart = ({ uri = '', fileName }: ImagePickerResult): FilePart => ({
  uri: system.os === 'ios' ? uri.replace(/^file:\/\//, '') : uri,
  name: fileName || `memberNewAvatar${Date.now()}.jpg`,
  type: 'multipart/form-data',
});

/** Lets the user pick a photo of themselves, ready to be uploaded. */
export const pickPhoto = (picker: ImagePickerModal | null, onPick: (photo: FilePart) => void) =>
  picker?.showImagePicker(options, (result) => {
    if (result.didCancel) return;
    if (result.errorMessage) ToastHelper.danger(result.errorMessage);
    else onPick(toFilePart(result));
  });

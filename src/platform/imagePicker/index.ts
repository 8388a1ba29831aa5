import { manipulateAsync, SaveFormat } from 'expo-image-manipulator';
import {
  type ImagePickerAsset,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  UIImagePickerPreferredAssetRepresentationMode,
} from 'expo-image-picker';

import { messageOf } from '#/common/utils/errors';
import { whileAsking } from '#/platform/updates/holds';
import type { ImagePicker, ImagePickerAnswer, ImagePickerOptions, PickedImage } from './types';

const nameIn = (uri: string) => uri.slice(uri.lastIndexOf('/') + 1);

/** Hands the picture on as it is, or as a smaller JPEG when it is larger than asked for. */
async function fitted(asset: ImagePickerAsset, options: ImagePickerOptions): Promise<PickedImage> {
  const { uri, width, height, mimeType = 'image/jpeg' } = asset;
  const fileName = asset.fileName ?? nameIn(uri);
  const scale = Math.min((options.maxWidth ?? width) / width, (options.maxHeight ?? height) / height);
  if (!(scale < 1)) return { uri, fileName, type: mimeType, width, height };

  const size = { width: Math.round(width * scale), height: Math.round(height * scale) };
  const saved = await manipulateAsync(uri, [{ resize: size }], {
    compress: options.quality ?? 1,
    format: SaveFormat.JPEG,
  });
  return {
    uri: saved.uri,
    fileName: fileName.replace(/(\.\w+)?$/, '.jpg'),
    type: 'image/jpeg',
    width: saved.width,
    height: saved.height,
  };
}

async function answer(
  launch: (options: object) => Promise<ImagePickerResult>,
  options: ImagePickerOptions,
): Promise<ImagePickerAnswer> {
  try {
    const { assets } = await whileAsking(
      launch({
        mediaTypes: 'images',
        quality: options.quality ?? 1,
        preferredAssetRepresentationMode: UIImagePickerPreferredAssetRepresentationMode.Compatible,
      }),
    );
    if (!assets) return { didCancel: true };
    return { assets: await Promise.all(assets.map((asset) => fitted(asset, options))) };
  } catch (error) {
    return { errorMessage: messageOf(error) };
  }
}

export const imagePicker = {
  launchCamera: (options) => answer(launchCameraAsync, options),
  launchLibrary: (options) => answer(launchImageLibraryAsync, options),
} satisfies ImagePicker;

import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { ImagePickerModal, type ImagePickerResult } from '#/components/ui/ImagePickerModal';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { Touchable } from '#/components/ui/Touchable';
import { PersonPicture } from '#/images/PersonPicture';
import type { FilePart } from '#/platform/formData/types';
import { Icon } from '#/platform/icons';
import { system } from '#/platform/system';
import { t } from '#/translations';

const pickerOptions = {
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

type Props = {
  /** The address of the photo, if there is one. */
  image: string;
  onPick: (photo: FilePart) => void;
  onRemove: () => void;
};

/** The photo of the new user. One that is there has to go before another one is picked. */
export function PhotoField({ image, onPick, onRemove }: Props) {
  const picker = useRef<ImagePickerModal>(null);
  const pick = () =>
    picker.current?.showImagePicker(pickerOptions, (result) => {
      if (result.didCancel) return;
      if (result.errorMessage) ToastHelper.danger(result.errorMessage);
      else onPick(toFilePart(result));
    });
  const [icon, label, onPress] = image
    ? (['trash', t('screens.me.profileSetting:delete'), onRemove] as const)
    : (['camera', t('screens.account.register:imagePickerTitle'), pick] as const);
  return (
    <View style={styles.circle}>
      {image ? (
        <Image source={{ uri: image }} style={StyleSheet.absoluteFill} />
      ) : (
        <PersonPicture size={SIZE} />
      )}
      <Touchable accessibilityLabel={label} style={styles.button} onPress={onPress}>
        <View style={styles.shade}>
          <Icon name={icon} size={18} color={AppColors.textWhite} />
        </View>
      </Touchable>
      <ImagePickerModal ref={picker} />
    </View>
  );
}

const SIZE = 80;
const styles = StyleSheet.create({
  circle: {
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    marginBottom: 20,
    borderRadius: SIZE / 2,
    overflow: 'hidden',
    backgroundColor: AppColors.avatar,
  },
  button: { position: 'absolute', right: 0, bottom: 0, left: 0, height: 44, justifyContent: 'flex-end' },
  shade: {
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: AppColors.shade,
  },
});

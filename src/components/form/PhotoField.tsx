import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { ImagePickerModal } from '#/components/ui/ImagePickerModal';
import { Touchable } from '#/components/ui/Touchable';
import { PersonPicture } from '#/images/PersonPicture';
import type { FilePart } from '#/platform/formData/types';
import { Icon } from '#/platform/icons';
import { t } from '#/translations';
import { pickPhoto } from './pickPhoto';

type Props = {
  /** The address of the photo, if there is one. */
  image: string;
  onPick: (photo: FilePart) => void;
  onRemove: () => void;
};

/** The photo of the new user. One that is there has to go before another one is picked. */
export function PhotoField({ image, onPick, onRemove }: Props) {
  const picker = useRef<ImagePickerModal>(null);
  const pick = () => pickPhoto(picker.current, onPick);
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

import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { AppColors } from '#/common/theme';
import { convertToAbsoluteUrl } from '#/common/utils/urls';
import { PersonPicture } from '#/images/PersonPicture';
import { Text } from './Text';

/** The picture of a user, a room or a conversation member: letters on a colour, or a photo. */
export type UserIcon = {
  isUseAvatar?: boolean;
  avatarBackgroundColor?: string;
  /** None for those who haven't told their name. */
  avatarName?: string | null;
  photo?: string;
};

type Props = {
  icon?: UserIcon | null;
  size?: number;
  /** How large a single letter is; 0.6 of the size unless set. Two share the room. */
  letterSize?: number;
  /** Of the corners: a tenth of the size, unless somebody else rules the shape. */
  radius?: number;
  style?: StyleProp<ViewStyle>;
};

/** Letters on a colour, else the photo; without either, a person without a face. */
export function Avatar({ icon, size = 40, letterSize = size * 0.6, radius = size / 10, style }: Props) {
  const frame = { width: size, height: size, borderRadius: radius };
  const { isUseAvatar, avatarBackgroundColor, photo } = icon ?? {};
  const letters = icon?.avatarName ?? '';
  if (isUseAvatar)
    return (
      <View style={[styles.frame, frame, { backgroundColor: avatarBackgroundColor || '#8fa3b5' }, style]}>
        <Text
          numberOfLines={1}
          style={[
            styles.letters,
            { fontSize: letterSize * (letters.length > 1 ? 0.75 : 1), lineHeight: size },
          ]}
        >
          {letters}
        </Text>
      </View>
    );
  return (
    <View style={[styles.frame, frame, style]}>
      {photo ? (
        <Image source={{ uri: convertToAbsoluteUrl(photo) }} style={StyleSheet.absoluteFill} />
      ) : (
        <PersonPicture size={size} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: AppColors.avatar,
  },
  letters: { color: AppColors.textWhite, fontWeight: '500', textAlign: 'center' },
});

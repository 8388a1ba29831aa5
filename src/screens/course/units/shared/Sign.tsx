import { StyleSheet, View } from 'react-native';

import { AppColors } from '#/common/theme';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.course.unit');

const kinds = {
  yes: { icon: 'checkmark', color: AppColors.ground.success, label: 'right' },
  no: { icon: 'close', color: AppColors.ground.danger, label: 'wrong' },
} as const;

/** A tick or a cross on the corner of what it judges: it says what the colour says. */
export function Sign({ mark, size = 18 }: { mark: 'yes' | 'no'; size?: number }) {
  const { icon, color, label } = kinds[mark];
  return (
    <View
      role="img"
      aria-label={t(label)}
      style={[
        styles.disc,
        { width: size + 4, height: size + 4, top: -size * 0.75, right: -size * 0.75, backgroundColor: color },
      ]}
    >
      <Icon name={icon} size={size * 0.72} color={AppColors.textWhite} />
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: AppColors.cardBackground,
    borderRadius: 20,
  },
});

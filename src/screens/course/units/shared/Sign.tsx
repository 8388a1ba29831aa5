import { Animated, StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { Icon } from '#/platform/icons';
import { system } from '#/platform/system';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.course.unit');

const kinds = {
  yes: { icon: 'checkmark', color: AppColors.ground.success, label: 'right' },
  no: { icon: 'close', color: AppColors.ground.danger, label: 'wrong' },
} as const;

/** What it says aloud. */
export const nameOf = (mark: 'yes' | 'no') => t(kinds[mark].label);

/** On the upper right corner of what it judges, on the lower one where pinyin stands above, or within a row at its end. */
export type SignPlace = 'corner' | 'foot' | 'end';

type Props = {
  mark: 'yes' | 'no';
  place?: SignPlace;
  size?: number;
  /** While it is coming. */
  opacity?: Animated.Value;
};

/** A tick or a cross: it says what the colour says. */
export function Sign({ mark, place = 'corner', size = 22, opacity }: Props) {
  const { icon, color, label } = kinds[mark];
  return (
    <Animated.View
      // An iPhone passes over a label alone. On Android this would be a stop of its own beside the tile that it judges.
      accessible={system.os === 'ios'}
      role="img"
      aria-label={t(label)}
      style={[
        styles.disc,
        { width: size, height: size, borderRadius: size / 2, backgroundColor: color, opacity },
        // In the middle. Phones would take half of the height without the row's padding.
        place === 'end' && { alignSelf: 'center', right: 12 },
        place === 'corner' && { ...styles.ringed, top: -size * 0.6, right: -size * 0.6 },
        place === 'foot' && { ...styles.ringed, bottom: -size * 0.4, right: -size * 0.6 },
      ]}
    >
      <Icon name={icon} size={size * 0.6} color={AppColors.textWhite} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  disc: { position: 'absolute', zIndex: 1, alignItems: 'center', justifyContent: 'center' },
  ringed: { borderWidth: 2, borderColor: AppColors.cardBackground },
});

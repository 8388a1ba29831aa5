import { StyleSheet } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { SafeAreaView } from '#/platform/safeArea';
import { Slider } from '#/platform/slider';
import { textsOf } from '#/translations/textsOf';
import { clock } from './clock';
import { colors } from './colors';

const t = textsOf('screens.course.unit');

type Props = {
  isPlaying: boolean;
  /** In seconds. */
  currentTime: number;
  duration: number;
  isFullScreen: boolean;
  onPlayPress: () => void;
  onShrinkPress: () => void;
  onSlide: (time: number) => void;
  onSlideEnd: (time: number) => void;
};

/** The controls of a film, along its lower edge. */
export const FilmBar = ({
  isPlaying,
  currentTime,
  duration,
  isFullScreen,
  onPlayPress,
  onShrinkPress,
  onSlide,
  onSlideEnd,
}: Props) => (
  <SafeAreaView edges={isFullScreen ? ['left', 'right', 'bottom'] : []} style={styles.bar}>
    <Touchable
      accessibilityLabel={isPlaying ? t('pause') : t('play')}
      style={styles.control}
      onPress={onPlayPress}
    >
      <Icon name={isPlaying ? 'pause' : 'play'} size={24} color={AppColors.textWhite} />
    </Touchable>
    <Text look="caption" style={styles.time}>{`00:${clock(currentTime)}`}</Text>
    <Slider
      label={t('position')}
      value={currentTime}
      max={duration}
      onSlide={onSlide}
      onSlideEnd={onSlideEnd}
      color={colors.seen}
      restColor={colors.unseen}
      thumbColor={AppColors.textWhite}
      style={styles.slider}
    />
    <Text look="caption" style={styles.time}>{`00:${clock(duration)}`}</Text>
    <Touchable
      accessibilityLabel={isFullScreen ? t('shrink') : t('fullScreen')}
      style={styles.control}
      onPress={onShrinkPress}
    >
      <Icon name={isFullScreen ? 'contract' : 'expand'} size={15} color={AppColors.textWhite} />
    </Touchable>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.filmBar,
  },
  control: { width: AppSizes.touch, height: AppSizes.touch, alignItems: 'center', justifyContent: 'center' },
  time: { color: AppColors.textWhite },
  slider: { flex: 1, marginHorizontal: 8 },
});

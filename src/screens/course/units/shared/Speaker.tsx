import { StyleSheet } from 'react-native';

import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors } from '../colors';
import { unitSound } from './unitSound';

const t = textsOf('screens.course.unit');

type Props = {
  path: string | undefined;
  /** The recording has come to its end. */
  onEnd?: () => void;
};

/** Plays a recording of the exercise. */
export function Speaker({ path, onEnd }: Props) {
  const isPlaying = unitSound.usePlaying() === path && path !== undefined;
  return (
    <Touchable
      accessibilityLabel={t('play')}
      aria-pressed={isPlaying}
      style={[styles.disc, isPlaying && styles.playing]}
      onPress={() => path && !isPlaying && unitSound.play([path], onEnd)}
    >
      <Icon name={isPlaying ? 'volume-high' : 'volume-medium'} size={27} color={colors.sound} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  // Night blue: on white the sun would wash the green out.
  disc: {
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.night,
  },
  playing: { boxShadow: `inset 0 0 0 3px ${colors.sound}` },
});

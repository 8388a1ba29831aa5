import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { MOTION } from '#/common/motion';
import { AppColors, AppSizes } from '#/common/theme';
import { ProgressCircle } from '#/components/ui/ProgressCircle';
import { Touchable } from '#/components/ui/Touchable';
import { TurningRing } from '#/components/ui/TurningRing';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';
import { sound } from './sound';

const t = textsOf('screens.course.unit');

const FillingRing = Animated.createAnimatedComponent(ProgressCircle);

/** Fills up while the recording is heard. */
function Heard({ time, ...ring }: { time: number; radius: number }) {
  const [share] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const filling = Animated.timing(share, {
      toValue: 1,
      duration: time * 1000,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    filling.start();
    return () => filling.stop();
  }, [share, time]);
  return <FillingRing {...ring} {...ringLook} percentage={share as unknown as number} />;
}

/** Most recordings are there at once: a ring that turns for a moment would only flicker. */
function Loading(ring: { radius: number }) {
  const [isLong, setLong] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setLong(true), MOTION);
    return () => clearTimeout(timer);
  }, []);
  return isLong ? (
    <TurningRing {...ring} {...ringLook} rest={0} percentage={0.25} />
  ) : (
    <ProgressCircle {...ring} {...ringLook} />
  );
}

type Props = {
  /** What it plays; several follow each other. */
  path: string | readonly string[] | undefined;
  rate?: number;
  /** The (last) recording has come to its end. */
  onEnd?: () => void;
  /** Where the sound is the whole question. */
  large?: boolean;
};

/** Lets a recording be heard. */
export function Speaker({ path, rate, onEnd, large = false }: Props) {
  const playing = sound.usePlaying();
  const isMine = playing !== null && [path].flat().includes(playing.path);
  const time = isMine ? playing.time : undefined;
  const isPlaying = time !== undefined;
  const radius = large ? 42 : AppSizes.touch / 2;
  return (
    <Touchable
      accessibilityLabel={t('play')}
      aria-pressed={isPlaying}
      aria-busy={isMine && !isPlaying}
      style={[styles.disc, { width: 2 * radius, height: 2 * radius, borderRadius: radius }]}
      onPress={() => path && !isPlaying && sound.play(path, { rate, onEnd })}
    >
      <View style={StyleSheet.absoluteFill}>
        {isMine &&
          (isPlaying ? (
            <Heard key={playing.path} radius={radius} time={time} />
          ) : (
            <Loading radius={radius} />
          ))}
      </View>
      <Icon name={isPlaying ? 'volume-high' : 'volume-medium'} size={large ? 50 : 27} color={colors.sound} />
    </Touchable>
  );
}

const ringLook = { borderWidth: 3, frontColor: colors.sound, backColor: colors.unheard };

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: AppColors.night },
});

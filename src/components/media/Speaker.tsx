import { useContext, useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';

import { MOTION } from '#/common/motion';
import { AppColors, AppSizes } from '#/common/theme';
import { ProgressCircle } from '#/components/ui/ProgressCircle';
import { Covered } from '#/components/ui/ReadonlyCover';
import { Touchable } from '#/components/ui/Touchable';
import { TurningRing } from '#/components/ui/TurningRing';
import { useIsLong } from '#/components/ui/useIsLong';
import { Icon } from '#/platform/icons';
import { textsOf } from '#/translations/textsOf';
import { colors } from './colors';
import { sound } from './sound';

const t = textsOf('screens.course.unit');
const ownText = textsOf('components.ui.speechTestBox');

type Ring = { radius: number; frontColor: string };

const FillingRing = Animated.createAnimatedComponent(ProgressCircle);

/** Fills up while the recording is heard. */
function Heard({ time, ...ring }: Ring & { time: number }) {
  const [share] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const filling = Animated.timing(share, {
      toValue: 1,
      duration: time * 1000,
      easing: Easing.linear,
      useNativeDriver: false,
      // Long lists draw their further rows meanwhile.
      isInteraction: false,
    });
    filling.start();
    return () => filling.stop();
  }, [share, time]);
  return <FillingRing {...ring} {...ringLook} percentage={share as unknown as number} />;
}

/** Most recordings are there at once: a ring that turns for a moment would only flicker. */
function Loading(ring: Ring) {
  const isLong = useIsLong(MOTION);
  return isLong ? (
    <TurningRing {...ring} {...ringLook} rest={0} percentage={0.25} />
  ) : (
    <ProgressCircle {...ring} {...ringLook} />
  );
}

type Kind = {
  radius: number;
  icon: number;
  color: string;
  /** A second press ends what it plays. */
  ends?: boolean;
  /** The sign for that, where it has a colour of its own. */
  stop?: string;
};

const kinds = {
  /** Beside a word or a sentence. */
  plain: { radius: AppSizes.touch / 2, icon: 27, color: colors.sound },
  /** Where the sound is the whole question. */
  question: { radius: 42, icon: 50, color: colors.sound },
  /** In the dictionary. */
  entry: { radius: 18, icon: 25, color: colors.entry },
  /** Beside a line of a dialogue. */
  line: { radius: 18, icon: 22, color: colors.line, ends: true },
  /** Beside what is to be read aloud. */
  model: { radius: 24, icon: 27, color: colors.sound, ends: true, stop: colors.stop },
} satisfies Record<string, Kind>;

type ButtonProps = {
  kind?: keyof typeof kinds;
  /** Where it isn't that of its kind. */
  color?: string;
  /** What it plays sounds, or loads. Another one begins a new ring. */
  playing?: { key: string | number; time?: number } | null;
  /** It plays what the student has said. */
  isOwn?: boolean;
  disabled?: boolean;
  onPress: () => void;
};

/** The look of what lets something be heard. Who uses it knows what plays. */
export function SpeakerButton({
  kind = 'plain',
  color = kinds[kind].color,
  playing,
  isOwn,
  disabled,
  onPress,
}: ButtonProps) {
  const time = playing?.time;
  const isPlaying = time !== undefined;
  const { radius, icon, ends, stop = color }: Kind = kinds[kind];
  const ring = { radius, frontColor: color };
  return (
    <Touchable
      accessibilityLabel={isOwn ? ownText('ownRecording') : t('play')}
      aria-pressed={isPlaying}
      aria-busy={!!playing && !isPlaying}
      disabled={disabled}
      hitSlop={Math.max(0, AppSizes.touch / 2 - radius)}
      style={[styles.disc, { width: 2 * radius, height: 2 * radius, borderRadius: radius }]}
      onPress={onPress}
    >
      <View style={StyleSheet.absoluteFill}>
        {playing && (isPlaying ? <Heard key={playing.key} {...ring} time={time} /> : <Loading {...ring} />)}
      </View>
      <Icon
        name={!isPlaying ? (isOwn ? 'play' : 'volume-medium') : ends ? 'stop' : 'volume-high'}
        size={icon}
        color={isPlaying && ends ? stop : color}
      />
    </Touchable>
  );
}

type Props = Pick<ButtonProps, 'kind' | 'color' | 'isOwn'> & {
  /** What it plays; several follow each other. Undefined until it is known. */
  path: string | readonly string[] | undefined;
  rate?: number;
  /** It was pressed, and begins. */
  onPlay?: () => void;
  /** One of several has come to its end; these follow. */
  onNext?: (rest: readonly string[]) => void;
  /** The (last) recording has come to its end, or can't be played. */
  onEnd?: () => void;
};

/** Lets a recording be heard. */
export function Speaker({ path, rate, onPlay, onNext, onEnd, ...look }: Props) {
  const playing = sound.usePlaying();
  const isMine = playing !== null && [path].flat().includes(playing.path);
  const isPlaying = isMine && playing.time !== undefined;
  const press = () => {
    if (!isPlaying && path !== undefined) {
      sound.play(path, { rate, onNext, onEnd });
      onPlay?.();
    }
    if (isPlaying && (kinds[look.kind ?? 'plain'] as Kind).ends) sound.stop();
  };
  return (
    <Covered value={useContext(Covered) === true}>
      <SpeakerButton
        {...look}
        playing={isMine ? { key: playing.path, time: playing.time } : null}
        onPress={press}
      />
    </Covered>
  );
}

const ringLook = { borderWidth: 3, backColor: colors.unheard };

const styles = StyleSheet.create({
  disc: { alignItems: 'center', justifyContent: 'center', backgroundColor: AppColors.night },
});

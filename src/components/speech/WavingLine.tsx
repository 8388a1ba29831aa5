import { useEffect, useState } from 'react';
import { type LayoutChangeEvent, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { AppSizes } from '#/common/theme';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { colors } from './colors';

const TICK = 100;
/** How far the wave runs in each of these. */
const STRIDE = 0.8;
const LENGTH = 30;
/** From one point of the line to the next. */
const STEP = 3;

function drawWave(width: number, height: number, volume: number, phase: number): string {
  const points = Array.from({ length: Math.ceil(width / STEP) + 1 }, (_, place) => {
    const x = Math.min(STEP * place, width);
    const swing = Math.sin((Math.PI * x) / width) * Math.sin(x / LENGTH + phase);
    return `${x} ${(height / 2 + ((volume * height) / 200) * swing).toFixed(1)}`;
  });
  return `M${points.join('L')}`;
}

type Props = {
  height?: number;
  color?: string;
  title?: string;
  /** Called for a tap; without it the wave takes none. */
  onEnd?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The voice that is being recorded, as wide as its place: flat at both ends, as high as it is loud. */
export function WavingLine({
  height = 75,
  color = colors.good,
  title = 'Click Wave To End',
  onEnd,
  style,
}: Props) {
  const volume = SpeechRecognizeService.useVolume();
  const [phase, setPhase] = useState(0);
  const [width, setWidth] = useState(0);
  useEffect(() => {
    const timer = setInterval(() => setPhase((before) => (before - STRIDE) % (2 * Math.PI)), TICK);
    return () => clearInterval(timer);
  }, []);
  const wave = (
    <>
      {title ? (
        <View style={styles.title}>
          <Text look="note">{title}</Text>
        </View>
      ) : null}
      {width > 0 && (
        <Svg width={width} height={height}>
          <Path
            d={drawWave(width, height, volume, phase)}
            stroke={color}
            strokeWidth={3.5}
            strokeLinecap="round"
            fill="none"
          />
        </Svg>
      )}
    </>
  );
  const place = {
    style: [styles.wave, { height }, style],
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width),
  };
  return onEnd ? (
    <Touchable accessibilityLabel={title} onPress={onEnd} {...place}>
      {wave}
    </Touchable>
  ) : (
    <View {...place}>{wave}</View>
  );
}

const styles = StyleSheet.create({
  wave: { alignSelf: 'stretch' },
  // In the middle, the line of a silent student would strike it out.
  title: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'flex-end',
    paddingBottom: AppSizes.paddingSml,
  },
});

import { View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

/** How far each stroke reaches above and below the middle, in eightieths of half the height. */
const STROKES = [
  ...[
    [10, 0],
    [20, 30],
    [40, 50],
    [60, 40],
    [40, 50],
    [60, 40],
    [20, 20],
  ],
  ...[
    [40, 50],
    [60, 40],
    [20, 20],
    [40, 50],
    [60, 40],
    [20, 20],
    [0, 20],
  ],
] as const;

type Props = { width: number; height: number; strokeWidth?: number; color?: string };

/** Stands for something that was said. */
export function WaveformIcon({ width, height, strokeWidth = 4, color }: Props) {
  const middle = height / 2;
  const strokes = STROKES.map(([above = 0, below = 0], i) => {
    const x = strokeWidth + (i * width) / STROKES.length;
    return `M${x} ${middle - (middle * above) / 80}V${middle + (middle * below) / 80}`;
  });
  return (
    <View style={{ width, height }}>
      <Svg width={width} height={height}>
        <Path d={strokes.join('')} stroke={color} strokeWidth={strokeWidth} strokeLinecap="square" />
      </Svg>
    </View>
  );
}

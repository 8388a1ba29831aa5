import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { AppColors } from '#/common/theme';

const STARS: [x: number, y: number][] = [
  [40, 70],
  [96, 40],
  [250, 34],
  [300, 110],
  [66, 128],
  [350, 132],
];

/** The landscape of the splash after sunset: the ground of a score, whose yellow needs the dark. */
export const EveningSkyPicture = () => (
  <View style={[StyleSheet.absoluteFill, styles.sky]}>
    <Svg width="100%" height="100%" viewBox="0 0 390 230" preserveAspectRatio="xMidYMax slice">
      <Circle cx={322} cy={68} r={15} fill="#ffe9a8" />
      <Circle cx={329} cy={63} r={14} fill={AppColors.night} />
      {STARS.map(([x, y]) => (
        <Circle key={x} cx={x} cy={y} r={1.6} fill="#8fb3d6" />
      ))}
      <Path fill="#18334d" d="M0 176c60-4 120-34 190-34s130 34 200 30v60H0Z" />
      <Path fill="#1f4263" d="M0 204c70 8 130 12 200 8s130-18 190-24v44H0Z" />
    </Svg>
  </View>
);

const styles = StyleSheet.create({ sky: { backgroundColor: AppColors.night, pointerEvents: 'none' } });

import Svg, { Circle, Path } from 'react-native-svg';

import type { PictureProps } from './pictureStyle';

/** Somebody who hasn't chosen a picture yet. */
export const PersonPicture = ({ size = 40 }: PictureProps) => (
  <Svg width={size} height={size} viewBox="0 0 40 40">
    <Circle cx={20} cy={16} r={7.5} fill="#aab8c5" />
    <Path fill="#aab8c5" d="M4 42c0-9.5 7-15 16-15s16 5.5 16 15Z" />
  </Svg>
);

import type { ReactNode } from 'react';
import Svg, { Circle, Ellipse } from 'react-native-svg';

import { type PictureProps, tints } from './pictureStyle';

/** The soft round ground that every large picture stands on; its inside measures 150 by 150. */
export const PictureGround = ({ size = 150, children }: PictureProps & { children: ReactNode }) => (
  <Svg width={size} height={size} viewBox="0 0 150 150">
    <Circle cx={75} cy={70} r={58} fill={tints.shade} />
    <Ellipse cx={75} cy={134} rx={44} ry={5} fill={tints.ground} />
    {children}
  </Svg>
);

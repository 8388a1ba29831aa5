import Svg, { Circle, Path } from 'react-native-svg';

import { line, type PictureProps, tints } from './pictureStyle';

const BRONZE = '#c98a4b';

/** The first of the levels: a medal on a ribbon. */
export const BronzeBadge = ({ size = 56 }: PictureProps) => (
  <Svg width={size} height={size} viewBox="0 0 96 96">
    <Path {...line} fill={tints.accent} d="M28 10h16l12 26-14 6ZM68 10H52L40 36l14 6Z" />
    <Circle {...line} fill={BRONZE} cx={48} cy={60} r={26} />
    <Path
      {...line}
      fill={tints.paper}
      d="m48 46 4.300 8.700 9.600 1.400-6.900 6.800 1.600 9.500-8.600-4.500-8.600 4.500 1.600-9.500-6.900-6.800 9.600-1.400Z"
    />
  </Svg>
);

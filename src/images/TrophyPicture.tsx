import Svg, { Path } from 'react-native-svg';

import { AppColors } from '#/common/theme';
import type { PictureProps } from './pictureStyle';

const line = {
  stroke: AppColors.textPrimary,
  strokeWidth: 4,
  strokeLinejoin: 'round',
  strokeLinecap: 'round',
} as const;

/** A cup with a star, for an amber ground. */
export const TrophyPicture = ({ size = 120 }: PictureProps) => (
  <Svg width={size} height={size} viewBox="0 0 120 120">
    <Path {...line} fill="none" d="M34 28H18c0 20 6 30 20 32M86 28h16c0 20-6 30-20 32" />
    <Path {...line} fill="#ffffff" d="M34 16h52v30c0 18-10 30-26 30S34 64 34 46Z" />
    <Path {...line} fill="#ffe27a" d="m60 27 5 10 11 2-8 8 2 11-10-5-10 5 2-11-8-8 11-2Z" />
    <Path {...line} fill="#ffffff" d="M60 76v14M44 90h32v14H44Z" />
  </Svg>
);

import Svg, { Path } from 'react-native-svg';

import { AppColors } from '#/common/theme';
import type { PictureProps } from './pictureStyle';

/** The mark of the app's icon, without its ground. */
export const ZelLogoSmall = ({ size = 24, onDark = false }: PictureProps & { onDark?: boolean }) => (
  <Svg width={size} height={size} viewBox="162 163 700 700">
    <Path
      fill={onDark ? AppColors.textWhite : AppColors.headingPrimary}
      d="M540 176c205 0 322 129 322 289 0 175-127 300-342 300-45 0-85-5-122-15-38 47-93 88-163 101 33-41 45-86 38-146-68-50-111-125-111-215 0-190 148-314 378-314Z"
    />
    <Path
      fill={onDark ? AppColors.headingPrimary : AppColors.textWhite}
      d="M330 311c120 7 230 11 350-28 40-15 76-3 76 28 0 34-31 42-76 45-120 8-230 14-335 33-40 7-75-11-75-39 0-25 20-39 60-39Z"
    />
    <Path
      fill={AppColors.accent}
      d="M470 402c20-14 50-16 70-9 17 7 26 21 24 41-6 56-2 106-4 151-2 75-25 110-52 112-13 0-20-4-30-13-38-30-66-50-96-81 43 15 86 31 97 3 13-46 8-116-16-180-4-11-2-18 7-24Z"
    />
  </Svg>
);

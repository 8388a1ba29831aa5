import Svg, { Path } from 'react-native-svg';

import { line, type PictureProps, tints } from './hand';

/** The app's mark: a speech bubble that says the third tone. */
export const ZelLogoSmall = ({ size = 24 }: PictureProps) => (
  <Svg width={size} height={size} viewBox="0 0 24 24">
    <Path
      fill={line.stroke}
      d="M12 2.500c5.8 0 10 3.8 10 8.700s-4.2 8.7-10 8.700c-1 0-2-.1-2.9-.4L4.7 21.900a.6.6 0 0 1-.9-.7l.9-3.800C3 15.8 2 13.7 2 11.200c0-4.9 4.2-8.7 10-8.700Z"
    />
    <Path {...line} stroke={tints.accent} strokeWidth={2.4} d="m7.5 9 4.5 4.500L16.5 9" />
  </Svg>
);

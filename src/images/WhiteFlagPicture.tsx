import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** Somebody has given up. */
export const WhiteFlagPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path
      {...line}
      fill={tints.paper}
      d="M52 34c14-8 26 8 40 2 6-2 10-3 14-2v40c-14-4-24 8-38 2-6-2-11-2-16 0Z"
    />
    <Path {...line} d="M52 26v94M42 120h20" />
    <Path {...line} stroke={tints.accent} d="M66 52c8-3 16 5 26 1" />
  </PictureGround>
);

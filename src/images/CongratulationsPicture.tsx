import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** A medal with a star, and ribbons that fly. */
export const CongratulationsPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path {...line} fill={tints.paper} d="m56 84-12 36 16-5 10 13 8-30M94 84l12 36-16-5-10 13-8-30" />
    <Path {...line} fill={tints.paper} d="M75 24a33 33 0 1 0 0 66 33 33 0 0 0 0-66Z" />
    <Path {...line} fill={tints.accent} d="m75 38 6 12 13 2-9 9 2 13-12-6-12 6 2-13-9-9 13-2Z" />
    <Path
      {...line}
      stroke={tints.accent}
      d="M30 40l-8-8M24 60H12M120 40l8-8M126 60h12M42 20l-4-10M108 20l4-10"
    />
  </PictureGround>
);

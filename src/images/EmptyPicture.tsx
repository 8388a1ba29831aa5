import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** An open exercise book with nothing in it yet. */
export const EmptyPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path
      {...line}
      fill={tints.paper}
      d="M75 62c-10-9-26-11-42-11a4 4 0 0 0-4 4v52a4 4 0 0 0 4 4c16 0 32 2 42 11 10-9 26-11 42-11a4 4 0 0 0 4-4V55a4 4 0 0 0-4-4c-16 0-32 2-42 11Z"
    />
    <Path {...line} d="M75 62v60" />
    <Path
      {...line}
      stroke={tints.ground}
      d="M41 68c8 .5 15 1.5 22 4.500M41 83c8 .5 15 1.5 22 4.500M109 68c-8 .5-15 1.5-22 4.500M109 83c-8 .5-15 1.5-22 4.5"
    />
    <Path {...line} stroke={tints.accent} d="M75 22v12M53 28l5 9M97 28l-5 9" />
  </PictureGround>
);

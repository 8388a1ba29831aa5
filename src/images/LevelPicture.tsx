import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** Steps of books that lead up to a flag: one chooses where to begin. */
export const LevelPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path {...line} fill={tints.paper} d="M28 104h30v18H28zM58 84h30v38H58zM88 62h30v60H88z" />
    <Path {...line} stroke={tints.ground} d="M35 112h16M65 94h16M65 106h16M95 74h16M95 88h16M95 102h16" />
    <Path {...line} fill={tints.accent} d="M103 62V24l22 8-22 9" />
  </PictureGround>
);

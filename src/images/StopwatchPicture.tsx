import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** A stopwatch with five minutes marked on it. */
export const StopwatchPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path {...line} fill={tints.paper} d="M67 20h16v14H67zM107 40l8 8" />
    <Path {...line} fill={tints.paper} d="M33 78a42 42 0 1 0 84 0a42 42 0 1 0-84 0Z" />
    <Path fill={tints.accent} d="M75 78V46a32 32 0 0 1 16 4.3Z" />
    <Path {...line} stroke={tints.ground} d="M107 78h-5M75 110v-5M43 78h5" />
    <Path {...line} d="M75 78V48M75 78l15-26" />
  </PictureGround>
);

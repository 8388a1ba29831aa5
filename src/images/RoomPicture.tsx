import { Path, Rect } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** A microphone that nobody speaks into: there is no live room. */
export const RoomPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Rect {...line} fill={tints.paper} x={60} y={28} width={30} height={50} rx={15} />
    <Path {...line} d="M48 64c0 36 54 36 54 0M75 92v24M58 118h34" />
    <Path {...line} stroke={tints.accent} d="M69 46h12M69 58h12" />
  </PictureGround>
);

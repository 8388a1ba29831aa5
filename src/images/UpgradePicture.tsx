import { Path, Rect } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** A phone that something new arrives on. */
export const UpgradePicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Rect {...line} fill={tints.paper} x={48} y={28} width={54} height={94} rx={9} />
    <Path {...line} stroke={tints.ground} d="M70 112h10" />
    <Path {...line} fill={tints.accent} d="m75 46 16 18h-9v22H68V64h-9Z" />
    <Path {...line} d="M68 97h14" />
    <Path {...line} stroke={tints.accent} d="M29 52v8M25 56h8M119 82v8M115 86h8M114 40v.1M34 94v.1" />
  </PictureGround>
);

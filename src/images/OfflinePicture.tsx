import { Circle, Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** A cloud that can't be reached. */
export const OfflinePicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path {...line} fill={tints.paper} d="M50 104a21 21 0 0 1-2-42 29 29 0 0 1 56-5 24 24 0 0 1-2 47Z" />
    <Path {...line} d="M63 78v4M87 78v4M70 92h10" />
    <Circle cx={106} cy={106} r={15} fill={tints.accent} stroke={tints.paper} strokeWidth={3.5} />
    <Path {...line} stroke={tints.paper} d="m101 101 10 10M111 101l-10 10" />
  </PictureGround>
);

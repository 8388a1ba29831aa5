import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** A door that stands open, with light behind it. */
export const DoorPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path {...line} fill={tints.accent} d="M50 116V36a4 4 0 0 1 4-4h42a4 4 0 0 1 4 4v80" />
    <Path {...line} fill={tints.paper} d="m50 33 29 11a4 4 0 0 1 3 4v75l-32-9Z" />
    <Path {...line} d="M72 80v6M38 116h12M100 116h12" />
    <Path {...line} stroke={tints.accent} d="M112 52l9-4M114 70h10M112 88l9 4" />
  </PictureGround>
);

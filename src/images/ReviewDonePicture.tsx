import { Path } from 'react-native-svg';

import { ExerciseSheet } from './ExerciseSheet';
import { line, type PictureProps, tints } from './pictureStyle';

/** A sheet of exercises, each of them ticked. */
export const ReviewDonePicture = (props: PictureProps) => (
  <ExerciseSheet {...props}>
    <Path {...line} stroke={tints.ground} d="M74 62h22M74 82h22M74 102h22" />
    <Path {...line} stroke={tints.accent} d="m52 61 4 4 8-9M52 81l4 4 8-9M52 101l4 4 8-9" />
  </ExerciseSheet>
);

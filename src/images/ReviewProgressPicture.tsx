import { Path } from 'react-native-svg';

import { ExerciseSheet } from './ExerciseSheet';
import { line, type PictureProps, tints } from './pictureStyle';

/** A sheet of exercises that is ticked down to the middle, and the pencil that goes on. */
export const ReviewProgressPicture = (props: PictureProps) => (
  <ExerciseSheet {...props}>
    <Path {...line} stroke={tints.ground} d="M74 62h22M74 82h22M52 102h20" />
    <Path {...line} stroke={tints.accent} d="m52 61 4 4 8-9M52 81l4 4 8-9" />
    <Path {...line} fill={tints.accent} d="m80 108 4-12 32-32 8 8-32 32Z" />
  </ExerciseSheet>
);

import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** A sheet of a calendar: nothing is planned yet. */
export const CalendarPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path
      {...line}
      fill={tints.paper}
      d="M42 36h66a6 6 0 0 1 6 6v62a6 6 0 0 1-6 6H42a6 6 0 0 1-6-6V42a6 6 0 0 1 6-6Z"
    />
    <Path {...line} d="M36 57h78M56 28v15M94 28v15" />
    <Path {...line} stroke={tints.ground} d="M52 73h10M70 73h10M88 73h10M52 91h10" />
    <Path {...line} stroke={tints.accent} d="m73 90 7 7 14-15" />
  </PictureGround>
);

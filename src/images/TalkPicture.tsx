import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** Two bubbles: nobody has written yet. */
export const TalkPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path
      {...line}
      fill={tints.accent}
      d="M78 64h36a6 6 0 0 1 6 6v23a6 6 0 0 1-6 6h-4v12l-13-12H78a6 6 0 0 1-6-6V70a6 6 0 0 1 6-6Z"
    />
    <Path
      {...line}
      fill={tints.paper}
      d="M36 36h52a7 7 0 0 1 7 7v28a7 7 0 0 1-7 7H60L46 91V78H36a7 7 0 0 1-7-7V43a7 7 0 0 1 7-7Z"
    />
    <Path {...line} d="M46 57h.1M62 57h.1M78 57h.1" strokeWidth={5} />
  </PictureGround>
);

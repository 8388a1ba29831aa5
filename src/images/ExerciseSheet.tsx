import type { ReactNode } from 'react';
import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** A sheet with a folded corner; what stands on it is drawn by each picture. */
export const ExerciseSheet = ({ children, ...props }: PictureProps & { children: ReactNode }) => (
  <PictureGround {...props}>
    <Path
      {...line}
      fill={tints.paper}
      d="M46 26h46l16 16v76a4 4 0 0 1-4 4H46a4 4 0 0 1-4-4V30a4 4 0 0 1 4-4Z"
    />
    <Path {...line} d="M92 26v16h16" />
    {children}
  </PictureGround>
);

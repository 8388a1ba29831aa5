import { Circle, Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** A page that couldn't be shown. */
export const ErrorPicture = (props: PictureProps) => (
  <PictureGround {...props}>
    <Path
      {...line}
      fill={tints.paper}
      d="M49 30h38l18 18v66a6 6 0 0 1-6 6H49a6 6 0 0 1-6-6V36a6 6 0 0 1 6-6Z"
    />
    <Path {...line} fill={tints.shade} d="M87 30v12a6 6 0 0 0 6 6h12" />
    <Path {...line} d="M61 66v5M87 66v5M61 92c6-8 20-8 26 0" />
    <Circle cx={104} cy={112} r={15} fill={tints.accent} stroke={tints.paper} strokeWidth={3.5} />
    <Path {...line} stroke={tints.paper} d="M104 104v9M104 119.500v.1" />
  </PictureGround>
);

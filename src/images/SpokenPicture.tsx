import { Path } from 'react-native-svg';

import { PictureGround } from './PictureGround';
import { line, type PictureProps, tints } from './pictureStyle';

/** What stands in the bubble. */
const signs = {
  perfect: 'm53 66 15 15 30-31',
  better: 'm48 82 17-16 12 9 25-26M88 49h14v14',
  same: 'M48 66h52M89 54l12 12-12 12',
  worse: 'm48 50 17 16 12-9 25 26M88 83h14V69',
};

/** Something was said: perfectly, or better, as well or worse than before. */
export const SpokenPicture = ({ shows, ...props }: PictureProps & { shows: keyof typeof signs }) => (
  <PictureGround {...props}>
    <Path
      {...line}
      fill={tints.paper}
      d="M38 30h74a9 9 0 0 1 9 9v54a9 9 0 0 1-9 9H72l-20 20v-20H38a9 9 0 0 1-9-9V39a9 9 0 0 1 9-9Z"
    />
    <Path {...line} stroke={tints.accent} strokeWidth={5} d={signs[shows]} />
    {shows === 'perfect' && <Path {...line} stroke={tints.accent} d="M75 6v11M45 10l5 9M105 10l-5 9" />}
  </PictureGround>
);

import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';

import { AppColors } from '#/common/theme';
import { textSize } from '#/platform/textSize';
import { line, tints } from './pictureStyle';

/** On a coloured card the pictures are drawn in dark ink, and stand without their round ground. */
const ink = { ...line, stroke: AppColors.textPrimary, strokeWidth: 3 } as const;
const OnCard = ({ children }: { children: ReactNode }) => {
  const { width } = useWindowDimensions();
  const size = width < 360 ? 80 : 112;
  // The words need all of a small phone when they are that large.
  if (width / textSize.useScale() < 180) return null;
  return (
    <Svg width={size} height={size} viewBox="0 0 96 96">
      {children}
    </Svg>
  );
};

/** New homework: an exercise book and a pencil. */
export const BookPicture = () => (
  <OnCard>
    <Path
      {...ink}
      fill={tints.paper}
      d="M22 14h42a6 6 0 0 1 6 6v56a6 6 0 0 1-6 6H22a6 6 0 0 1-6-6V20a6 6 0 0 1 6-6Z"
    />
    <Path {...ink} d="M28 14v68M38 30h20M38 42h20M38 54h9" />
    <Path {...ink} fill={tints.accent} d="m56 66 22-24 9 8-22 24-11 4Z" />
    <Path {...ink} d="m71 50 9 8" />
  </OnCard>
);

/** A teacher's reply: a bubble with a tick. */
export const ReplyPicture = () => (
  <OnCard>
    <Path
      {...ink}
      fill={tints.paper}
      d="M18 18h60a8 8 0 0 1 8 8v34a8 8 0 0 1-8 8H46L30 82V68H18a8 8 0 0 1-8-8V26a8 8 0 0 1 8-8Z"
    />
    <Path {...ink} strokeWidth={5} d="m34 43 10 10 19-20" />
  </OnCard>
);

/** Questions to review: one that comes round again. */
export const ReviewPicture = () => (
  <OnCard>
    <Circle {...ink} fill={tints.paper} cx={48} cy={48} r={24} />
    <Path {...ink} d="M41 43c0-9 14-9 14 0 0 5-7 5-7 11M48 60.500v.1" strokeWidth={4} />
    <Path {...ink} d="M14 40a35 35 0 0 1 60-17M82 56a35 35 0 0 1-60 17" />
    <Path {...ink} d="M76 12v13H63M20 84V71h13" />
  </OnCard>
);

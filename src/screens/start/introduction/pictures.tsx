import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import Svg, { Circle, Ellipse, Path, Rect } from 'react-native-svg';

import { line, tints } from '#/images/pictureStyle';

type Props = { width: number };

// These pictures are drawn twice as large as the others, with the same hand.
const pen = { ...line, strokeWidth: 2 };
const soft = { ...pen, stroke: tints.ground };
const warm = { ...pen, stroke: tints.accent };

/** The ground that the three pictures share. */
const Sheet = ({ width, children }: Props & { children: ReactNode }) => (
  <Svg width={width} height={(width * 534) / 564} viewBox="0 0 188 178" style={[styles.sheet]}>
    <Circle cx={94} cy={84} r={70} fill={tints.shade} />
    <Ellipse cx={94} cy={163} rx={58} ry={5} fill={tints.ground} />
    {children}
  </Svg>
);

/** Somebody says a Chinese word, and the app hears that it is right. */
export const PracticePicture = ({ width }: Props) => (
  <Sheet width={width}>
    <Rect {...pen} fill={tints.paper} x={62} y={40} width={64} height={118} rx={10} />
    <Path {...soft} d="M88 48h12" />
    {/* 大 on the phone, between tone and tick */}
    <Path {...pen} strokeWidth={3.2} d="M80 73h28M94 62c0 16-3 25-15 32M95 74c2 9 6 15 14 20" />
    <Path {...warm} d="M76 113v5M82 109v13M88 105v21M94 110v11M100 106v19M106 111v9M112 113v5" />
    <Circle cx={94} cy={142} r={7.5} fill={tints.accent} />
    <Path {...pen} stroke={tints.paper} d="m90.500 142 2.600 2.700 4.600-5" />
    <Path
      {...pen}
      fill={tints.paper}
      d="M24 62h26a7 7 0 0 1 7 7v14a7 7 0 0 1-7 7H37l-9 8v-8h-4a7 7 0 0 1-7-7V69a7 7 0 0 1 7-7Z"
    />
    {/* 人 */}
    <Path {...pen} d="M37.500 68c0 8-2 12-8 16M38 73c1 5 3.500 8.500 8 11" />
    <Path
      {...pen}
      fill={tints.paper}
      d="M138 84h26a7 7 0 0 1 7 7v14a7 7 0 0 1-7 7h-4v8l-9-8h-13a7 7 0 0 1-7-7V91a7 7 0 0 1 7-7Z"
    />
    <Path {...warm} d="m143 98 5 5 10-11" />
    <Path {...soft} d="M146 48h8M150 44v8M34 122v.1M44 134v.1M154 134h6M157 131v6" />
  </Sheet>
);

/** A teacher goes through an exercise with a student. */
export const TeacherPicture = ({ width }: Props) => (
  <Sheet width={width}>
    <Path
      {...pen}
      fill={tints.paper}
      d="M58 30h66a6 6 0 0 1 6 6v70a6 6 0 0 1-6 6H58a6 6 0 0 1-6-6V36a6 6 0 0 1 6-6Z"
    />
    {/* 中, once with a mistake and once without */}
    <Path {...pen} d="M65 48h18v11H65ZM74 42v14" />
    <Path {...warm} d="m95 47 9 9M104 47l-9 9" />
    <Path {...pen} d="M65 77h18v11H65ZM74 70v26" />
    <Path {...warm} d="m94 83 4.500 4.500L108 77" />
    <Path {...soft} d="M114 51h7M114 82h7" />
    <Path {...pen} fill={tints.accent} d="m118 92 27-27 8 8-27 27-10 2Z" />
    <Path {...pen} d="m139 71 8 8" />
    <Circle {...pen} cx={58} cy={119} r={10} fill={tints.paper} />
    <Path {...pen} fill={tints.accent} d="M36 158c0-15 9-24 22-24s22 9 22 24Z" />
    <Path {...pen} d="M49 116c4 0 8-2 10-5 2 3 5 5 8 5" />
    <Circle {...pen} cx={126} cy={124} r={9} fill={tints.paper} />
    <Path {...pen} fill={tints.paper} d="M106 158c0-13 8-21 20-21s20 8 20 21Z" />
    <Path {...pen} d="M118 121c3-5 13-5 16 0" />
    <Path {...soft} d="M28 74h8M32 70v8M160 108v.1M166 118v.1" />
    <Path {...soft} d="M84 124h8M96 124h8" />
  </Sheet>
);

/** Homework on the phone, by day and by night. */
export const AnywherePicture = ({ width }: Props) => (
  <Sheet width={width}>
    <Circle {...pen} cx={46} cy={46} r={10} fill={tints.accent} />
    <Path
      {...warm}
      d="M46 27v4M46 61v4M27 46h4M61 46h4M32.500 32.500l3 3M56.500 56.500l3 3M59.500 32.500l-3 3M35.500 56.500l-3 3"
    />
    <Path {...pen} fill={tints.paper} d="M146 34a14 14 0 1 0 12 21 12 12 0 0 1-12-21Z" />
    <Path {...soft} d="M124 30v.1M164 38v.1M118 44h6M121 41v6" />
    <Path
      {...pen}
      fill={tints.paper}
      d="M94 92c-12-10-31-13-52-13a4 4 0 0 0-4 4v60a4 4 0 0 0 4 4c21 0 40 3 52 13 12-10 31-13 52-13a4 4 0 0 0 4-4V83a4 4 0 0 0-4-4c-21 0-40 3-52 13Z"
    />
    <Path {...pen} d="M94 92v68" />
    <Path
      {...soft}
      d="M50 94c11 .6 21 2.500 32 6.500M50 108c11 .6 21 2.500 32 6.500M50 122c11 .6 21 2.500 32 6.500"
    />
    {/* 好 */}
    <Path
      {...pen}
      d="M112 103c-1 9-3 15-6 20 4 2 8 5 11 9M119 109c-2 11-7 19-14 24M104 113l17-3M125 106l13-2c-2 4-4 6-6 8 2 5 2 13 0 20-1 1-3 0-5-2M123 120l19-3"
    />
    <Path
      {...pen}
      fill={tints.accent}
      d="m94 50 4.300 8.700 9.600 1.400-7 6.800 1.700 9.500-8.600-4.500-8.600 4.500 1.700-9.500-7-6.800 9.600-1.400Z"
    />
  </Sheet>
);

// Smaller where the window is low.
const styles = StyleSheet.create({ sheet: { flexShrink: 1 } });

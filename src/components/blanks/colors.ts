import type { TextStyle } from 'react-native';

import { UnitStyles } from '#/common/styles/UnitStyles';

export const colors = {
  blank: UnitStyles.blockAnswer.backgroundColor,
  /** Where one types. */
  current: UnitStyles.blockSelectCurrent.backgroundColor,
  cursorLine: '#2f8fa3',
  /** Below a blank. */
  rule: '#D9D5DC',
  yes: 'green',
  yesGround: '#f3faf3',
  no: 'red',
  noGround: '#ffffff',

  /** The drawing paper. */
  paper: '#cccccc',
  stroke: '#000000',
  empty: 'red',
};

export const texts = {
  sentence: { fontSize: 17, color: '#242424', letterSpacing: 0.1, lineHeight: 32 },
  answer: { fontSize: 17, color: '#000000' },
  /** As high as the blanks that are typed in place. */
  boxed: { lineHeight: 30 },
  /** The right answer below a wrong one. */
  tip: { fontSize: 15, lineHeight: 20, color: 'green' },
} satisfies Record<string, TextStyle>;

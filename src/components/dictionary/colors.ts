import type { TextStyle } from 'react-native';

export const colors = {
  /** Below the word or character that is explained. */
  rule: '#EBEBEB',
  /** Around what one reading of a character means. */
  meanings: 'rgb(240,240,240)',
  /** The word within an example. */
  word: '#ff7057',
};

export const texts = {
  title: { fontSize: 18, lineHeight: 25, color: '#b6b6b6' },
  body: { fontSize: 13, lineHeight: 22, color: '#525252' },
  /** The word or character that is explained. */
  subject: { fontSize: 21, lineHeight: 25 },
  reading: { fontSize: 17, lineHeight: 23 },
} satisfies Record<string, TextStyle>;

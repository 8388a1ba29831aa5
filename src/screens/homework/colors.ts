import type { TextStyle } from 'react-native';

export const colors = {
  /** The sign of an aid of the exercise. While it is on, it stands on night blue. */
  aid: { on: '#ffb400', off: '#858585' },
  /** What lies over an exercise while its result is on the way. */
  wait: { ground: 'rgba(0, 0, 0, 0.7)', track: 'rgba(255, 255, 255, 0.3)', bar: '#ffb700' },
  /** The blue sky of the study report. Its signs are dark, since white is too pale on it. */
  report: { sky: '#3CA1F5', sign: '#0b2740' },
  gauge: { filled: '#FFD648', empty: '#f2f2f2' },
};

export const texts = {
  /** The letter that stands for pinyin. */
  aid: { fontSize: 24, lineHeight: 30 },
} satisfies Record<string, TextStyle>;

import type { TextStyle } from 'react-native';

/** Of the pages that show what was heard. */
export const colors = {
  /** The button that plays everything, and its text. Beside it, on night blue, the same green is the text. */
  play: '#22D59E',
  onPlay: '#0d3a16',
  stop: '#5f6368',
  line: '#a9ea7a',
  speakAgain: '#357a35',
  perfect: '#ffb007',
  /** A word that was to be used. */
  keyword: '#1785af',
  fault: '#c62f2c',
  same: '#9a5f0a',
  better: '#357a35',
  /** The word below a score, and the score itself. */
  grade: { pity: '#49acf8', good: '#ffb007', perfect: '#25d07b' },
};

export const texts = {
  score: { fontSize: 42, lineHeight: 50 },
  grade: { fontSize: 25, lineHeight: 32, fontWeight: '700' },
  heard: { fontSize: 18, lineHeight: 26 },
  figure: { fontSize: 21, lineHeight: 28 },
  decimal: { fontSize: 14 },
} satisfies Record<string, TextStyle>;

import type { TextStyle } from 'react-native';

export const colors = {
  pinyin: '#55606c',
  /** The signs of a right and a wrong word. */
  yes: '#00CC33',
  no: '#FF3300',
};

export const texts = {
  /** What stands beside or below a sentence. */
  beside: { fontSize: 15 },
  /** The letter of who speaks. */
  role: { fontSize: 17, color: '#333333' },
} satisfies Record<string, TextStyle>;

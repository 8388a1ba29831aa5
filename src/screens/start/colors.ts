import type { TextStyle } from 'react-native';

export const colors = {
  /** The part of the splash's ring that isn't filled. */
  ring: 'rgba(255,255,255,.2)',
};

export const texts = {
  title: { color: '#000000', fontSize: 25, lineHeight: 32, fontWeight: '600' },
  /** For small phones: the longest word must fit. */
  narrowTitle: { color: '#000000', fontSize: 22, lineHeight: 28, fontWeight: '600' },
  detail: { fontSize: 18, lineHeight: 26 },
} satisfies Record<string, TextStyle>;

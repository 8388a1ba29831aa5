import type { TextStyle } from 'react-native';

/** The text size that somebody has chosen in the settings of the phone or the browser. 1 is the usual one. */
export type TextSize = {
  /** For boxes that have to grow like the texts in them. */
  useScale: () => number;
  /** What a text needs to follow it, where the toolkit doesn't do it. */
  follow: TextStyle | undefined;
};

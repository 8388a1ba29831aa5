import type { ViewStyle } from 'react-native';

/** On a computer the app stands in the middle of the window, in a column as wide as a phone. */
export type PhoneColumn = {
  /** The room that the app has, as the device is held now. */
  size: () => { width: number; height: number };
  /** How far its left edge is from the window's, where positions are measured from. */
  left: () => number;
  /** For a view that holds the whole app, or a layer over it. */
  column: ViewStyle;
};

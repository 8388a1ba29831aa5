import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';

const isForText = (key: string) => key === 'color' || key === 'lineHeight' || key.includes('font');

/** Parts the style of a box from what the box hands on to the texts in it: colour, font and height of the line. */
export function splitStyle(style: StyleProp<TextStyle>): { text: TextStyle; box: ViewStyle } {
  const entries = Object.entries(StyleSheet.flatten(style) ?? {});
  return {
    text: Object.fromEntries(entries.filter(([key]) => isForText(key))),
    box: Object.fromEntries(entries.filter(([key]) => !isForText(key))),
  };
}

import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

/** A line of this height, compared with the size of its letters, holds them in every font, also when they are enlarged. */
const WHOLE = 1.4;

const below = (style: TextStyle, kind: 'margin' | 'padding') =>
  style[`${kind}Bottom`] ?? style[`${kind}Vertical`] ?? style[kind] ?? 0;

/**
 * In a low line a "g" reaches below the box of its text and loses its foot where that is cut off. With this style the
 * box reaches further down, and what follows stays where it is. Whatever its lines, it gets the `spare` besides.
 */
export function roomForFeet(textStyle: StyleProp<TextStyle>, spare = 0): TextStyle | undefined {
  const style = StyleSheet.flatten(textStyle);
  const { fontSize = 14, lineHeight } = style;
  // A box that is seen, or has a height of its own, keeps it.
  const isSeen = style.backgroundColor || style.borderWidth || style.borderBottomWidth;
  if ((style.height ?? style.minHeight) !== undefined) return undefined;
  const feet = lineHeight && !isSeen ? Math.ceil(WHOLE * fontSize - lineHeight) : 0;
  const [padding, margin] = [below(style, 'padding'), below(style, 'margin')];
  if (typeof padding !== 'number' || typeof margin !== 'number') return undefined;
  const needed = Math.max(padding, feet) + spare;
  return needed > padding ? { paddingBottom: needed, marginBottom: margin + padding - needed } : undefined;
}

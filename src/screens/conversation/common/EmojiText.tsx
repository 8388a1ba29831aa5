import { StyleSheet, type TextStyle } from 'react-native';

import { AppFonts, TextLooks } from '#/common/theme';
import { Text, type TextProps } from '#/components/ui/Text';
import { system } from '#/platform/system';

/** An emoji. In a browser it needs a font of its own, which would draw digits, too: no other text stands in it. */
export const EmojiText = ({ style, ...props }: TextProps) => (
  <Text {...props} style={[system.isBrowser && styles.inColour, style]} />
);

const FONTS = '"Apple Color Emoji", "Segoe UI Emoji", "Noto Color Emoji", sans-serif';

/** For a field in which emoji stand among the letters: they come last, so that the digits stay what they are. */
export const amongLetters: TextStyle = system.isBrowser
  ? { fontFamily: AppFonts.base.family.replace('sans-serif', FONTS) }
  : {};

const styles = StyleSheet.create({
  // Lower than the line in which it stands, which would grow otherwise.
  inColour: { fontFamily: FONTS, lineHeight: TextLooks.caption.lineHeight },
});

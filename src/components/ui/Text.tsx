import { type ComponentPropsWithRef, type ComponentRef, createContext, use } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own text
import { StyleSheet, Text as ToolkitText } from 'react-native';

import { AppFonts, TextLooks } from '#/common/theme';
import { system } from '#/platform/system';
import { textSize } from '#/platform/textSize';
import { roomForFeet } from './roomForFeet';

export type TextProps = ComponentPropsWithRef<typeof ToolkitText> & {
  /** What the text is for. Without it a text within another one looks like that one. */
  look?: keyof typeof TextLooks;
};
export type Text = ComponentRef<typeof ToolkitText>;

/** Whether the text around has grown with the text size already: a browser enlarges all that is in it. */
const Grown = createContext(false);

/**
 * An iPhone may round the box of a text to a hair less than its lines need, and then leaves out the last one. What ends
 * between two pixels is rounded up.
 */
const SPARE = system.os === 'ios' ? 0.125 : 0;

/** The text of the whole app. The system's text size doesn't enlarge it; `ScalableText` follows it. */
export function Text({ look, style, allowFontScaling = false, ...props }: TextProps) {
  const grows = allowFontScaling && textSize.follow && !use(Grown);
  const own = [styles.font, look && styles[look], grows && textSize.follow, style];
  // Phones cut every text at the edges of its box, browsers only those that may have too many lines.
  const isCut = !system.isBrowser || props.numberOfLines !== undefined;
  const text = (
    <ToolkitText
      allowFontScaling={allowFontScaling}
      {...props}
      style={isCut ? [own, roomForFeet(own, SPARE)] : own}
    />
  );
  return grows ? <Grown value={true}>{text}</Grown> : text;
}

const styles = StyleSheet.create({ font: { fontFamily: AppFonts.base.family }, ...TextLooks });

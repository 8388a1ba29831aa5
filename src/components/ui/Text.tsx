import type { ComponentPropsWithRef, ComponentRef } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own text
import { StyleSheet, Text as ToolkitText } from 'react-native';

import { AppFonts, TextLooks } from '#/common/theme';
import { textSize } from '#/platform/textSize';

export type TextProps = ComponentPropsWithRef<typeof ToolkitText> & {
  /** What the text is for. Without it a text within another one looks like that one. */
  look?: keyof typeof TextLooks;
};
export type Text = ComponentRef<typeof ToolkitText>;

/** The text of the whole app. The system's text size doesn't enlarge it; `ScalableText` follows it. */
export const Text = ({ look, style, allowFontScaling = false, ...props }: TextProps) => (
  <ToolkitText
    allowFontScaling={allowFontScaling}
    {...props}
    style={[styles.font, look && styles[look], allowFontScaling && textSize.follow, style]}
  />
);

const styles = StyleSheet.create({ font: { fontFamily: AppFonts.base.family }, ...TextLooks });

import type { ComponentProps, ComponentRef } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own text
import { Text as ToolkitText } from 'react-native';

export type TextProps = ComponentProps<typeof ToolkitText>;
export type Text = ComponentRef<typeof ToolkitText>;

/** The text of the whole app. The system's text size doesn't enlarge it; `ScalableText` follows it. */
export const Text = (props: TextProps) => <ToolkitText allowFontScaling={false} {...props} />;

import type { ComponentPropsWithRef, ComponentRef } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own text input
import { StyleSheet, TextInput as ToolkitTextInput } from 'react-native';

export type TextInputProps = ComponentPropsWithRef<typeof ToolkitTextInput>;
export type TextInput = ComponentRef<typeof ToolkitTextInput>;

/** The text input of the whole app. The system's text size doesn't enlarge it. */
export const TextInput = ({ style, ...props }: TextInputProps) => (
  <ToolkitTextInput allowFontScaling={false} {...props} style={[styles.unframed, style]} />
);

// A browser frames the field in which one types. Its own kind of frame stays whatever the width, so both are set.
const styles = StyleSheet.create({ unframed: { outlineStyle: 'solid', outlineWidth: 0 } });

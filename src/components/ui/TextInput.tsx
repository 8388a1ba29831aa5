import type { ComponentPropsWithRef, ComponentRef } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own text input
import { TextInput as ToolkitTextInput } from 'react-native';

export type TextInputProps = ComponentPropsWithRef<typeof ToolkitTextInput>;
export type TextInput = ComponentRef<typeof ToolkitTextInput>;

/** The text input of the whole app. The system's text size doesn't enlarge it. */
export const TextInput = (props: TextInputProps) => <ToolkitTextInput allowFontScaling={false} {...props} />;

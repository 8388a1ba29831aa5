import type { ComponentProps, ComponentRef } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own keyboard-avoiding view
import { KeyboardAvoidingView as ToolkitView } from 'react-native';

export type KeyboardAvoidingViewProps = ComponentProps<typeof ToolkitView>;
export type KeyboardAvoidingView = ComponentRef<typeof ToolkitView>;

/** Keeps its content above the keyboard. The window reaches under the keyboard on both systems. */
export const KeyboardAvoidingView = (props: KeyboardAvoidingViewProps) => (
  <ToolkitView behavior="padding" {...props} />
);

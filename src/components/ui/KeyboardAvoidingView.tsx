import type { ComponentProps } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own keyboard-avoiding view
import { KeyboardAvoidingView as ToolkitView } from 'react-native';

/** Keeps its content above the keyboard. The window reaches under the keyboard on both systems. */
export const KeyboardAvoidingView = (props: ComponentProps<typeof ToolkitView>) => (
  <ToolkitView behavior="padding" {...props} />
);

import type { ComponentProps } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own keyboard-avoiding view
import { KeyboardAvoidingView as ToolkitView } from 'react-native';

import { keyboardRoom } from '#/components/typing/keyboardRoom';
import { system } from '#/platform/system';

/**
 * Keeps its content above the keyboard and the app's bar upon it. The window reaches under the keyboard on both
 * systems.
 */
export function KeyboardAvoidingView({
  style,
  keyboardVerticalOffset = 0,
  ...props
}: ComponentProps<typeof ToolkitView>) {
  const bar = keyboardRoom.bar.use();
  return (
    <ToolkitView
      behavior="padding"
      {...props}
      keyboardVerticalOffset={keyboardVerticalOffset + bar}
      // The toolkit's doesn't move in a browser.
      style={[style, system.isBrowser && bar > 0 && { paddingBottom: bar }]}
    />
  );
}

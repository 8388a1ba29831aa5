import type { ComponentPropsWithRef, ComponentRef } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own scroll view
import { ScrollView as ToolkitScrollView } from 'react-native';

export type ScrollView = ComponentRef<typeof ToolkitScrollView>;

/** The scroll view of the whole app. A button in it answers the first tap, also while the keyboard is open. */
export const ScrollView = (props: ComponentPropsWithRef<typeof ToolkitScrollView>) => (
  <ToolkitScrollView keyboardShouldPersistTaps="handled" {...props} />
);

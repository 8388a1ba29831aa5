import { type ComponentPropsWithRef, type ComponentRef, useContext } from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own text input
import { StyleSheet, type TextInputEndEditingEvent, TextInput as ToolkitTextInput } from 'react-native';

import { AppFonts } from '#/common/theme';
import { system } from '#/platform/system';
import { Covered } from './ReadonlyCover';
import { toastHost } from './ToastHost';

export type TextInputProps = ComponentPropsWithRef<typeof ToolkitTextInput>;
export type TextInput = ComponentRef<typeof ToolkitTextInput>;

/** The text input of the whole app. The system's text size doesn't enlarge it. */
export const TextInput = ({ style, onChangeText, onEndEditing, onBlur, ...props }: TextInputProps) => (
  <ToolkitTextInput
    allowFontScaling={false}
    // Not `onFocus`: a screen may itself lead to the field that its message is about.
    onTouchStart={toastHost.typing}
    onPointerDown={toastHost.typing}
    {...props}
    editable={useContext(Covered) ? false : props.editable}
    onChangeText={(text) => {
      toastHost.typing();
      onChangeText?.(text);
    }}
    onEndEditing={onEndEditing}
    onBlur={(event) => {
      // A browser's field knows no other end; its event carries the text, too.
      if (system.isBrowser) onEndEditing?.(event as unknown as TextInputEndEditingEvent);
      onBlur?.(event);
    }}
    style={[styles.input, style]}
  />
);

// A browser frames the field in which one types. Its own kind of frame stays whatever the width, so both are set.
const styles = StyleSheet.create({
  input: { outlineStyle: 'solid', outlineWidth: 0, fontFamily: AppFonts.base.family },
});

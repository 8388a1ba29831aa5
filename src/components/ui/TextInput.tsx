import {
  type ComponentPropsWithRef,
  type ComponentRef,
  useContext,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
// biome-ignore lint/style/noRestrictedImports: this is the app's own text input
import { StyleSheet, type TextInputEndEditingEvent, TextInput as ToolkitTextInput } from 'react-native';

import { AppFonts } from '#/common/theme';
import { LiftContext } from '#/components/typing/keyboardRoom';
import { type FocusInput, PYIMEManager } from '#/components/typing/PYIMEManager';
import { focus } from '#/platform/focus';
import { keyboard } from '#/platform/keyboard';
import { system } from '#/platform/system';
import { Covered } from './ReadonlyCover';
import { toastHost } from './ToastHost';

export type TextInputProps = ComponentPropsWithRef<typeof ToolkitTextInput> & {
  /** Its owner draws the candidates for typed pinyin beside it; the bar upon the keyboard stays away. */
  customIMECandidates?: boolean;
};
export type TextInput = ComponentRef<typeof ToolkitTextInput>;

const takesPinyin = ({ secureTextEntry, keyboardType = 'default', inputMode = 'text' }: TextInputProps) =>
  !secureTextEntry && keyboardType === 'default' && ['text', 'search'].includes(inputMode);

/**
 * The text input of the whole app. Typed pinyin can become Chinese in it. The system's text size doesn't enlarge it.
 */
export function TextInput({
  ref,
  style,
  value,
  defaultValue = '',
  selection,
  customIMECandidates = false,
  onChange,
  onChangeText,
  onFocus,
  onBlur,
  onEndEditing,
  onKeyPress,
  onSelectionChange,
  ...props
}: TextInputProps) {
  const view = useRef<TextInput>(null);
  useImperativeHandle(ref, () => view.current as TextInput, []);
  const isCovered = useContext(Covered);
  const lift = useContext(LiftContext);

  // It holds its text itself, so that a picked word can be put into a field without a `value`, too.
  const [ownText, setOwnText] = useState(defaultValue);
  /** What has just been typed. An owner whose field stands in a layer answers a step later, and has the last word. */
  const [typed, setTyped] = useState<{ text: string }>();
  useEffect(() => {
    if (typed) setTyped(undefined);
  }, [typed]);
  const text = typed?.text ?? value ?? ownText;
  /** Where the caret belongs after a picked word. */
  const [caret, setCaret] = useState<number>();
  const change = (next: string) => {
    toastHost.typing();
    setCaret(undefined);
    setOwnText(next);
    setTyped({ text: next });
    // Some keyboards pick a word and press the return key in one: then nothing has been drawn in between.
    if (focused.current) PYIMEManager.type(next, isComposing.current);
    onChangeText?.(next);
  };
  const latest = useRef(change);
  latest.current = change;

  const focused = useRef<FocusInput>(null);
  const leave = () => {
    if (focused.current) PYIMEManager.blur(focused.current);
    focused.current = null;
  };
  /** The system's own input method is at work in a browser: its letters are none of ours. */
  const isComposing = useRef(false);
  useEffect(() => {
    if (focused.current) PYIMEManager.type(text, isComposing.current);
  }, [text]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a field that goes away leaves without a blur
  useEffect(() => leave, []);

  return (
    <ToolkitTextInput
      allowFontScaling={false}
      // Not `onFocus`: a screen may itself lead to the field that its message is about.
      onTouchStart={toastHost.typing}
      onPointerDown={toastHost.typing}
      // Browsers know this by its older name alone.
      blurOnSubmit={props.submitBehavior === 'submit' ? false : undefined}
      {...props}
      ref={view}
      editable={isCovered ? false : props.editable}
      value={text}
      selection={selection ?? (caret === undefined ? undefined : { start: caret, end: caret })}
      onChange={(event) => {
        isComposing.current = keyboard.isComposing(event);
        onChange?.(event);
      }}
      onChangeText={change}
      onKeyPress={(event) => {
        if (focused.current) focus.enterOffered(event);
        onKeyPress?.(event);
      }}
      onFocus={(event) => {
        // It comes back from the words that are offered for its text.
        if (focused.current) return;
        focus.startAtEnd(event);
        focused.current = {
          // A field that takes the focus as it appears isn't there yet.
          view: {
            measureInWindow: (tell) => view.current?.measureInWindow(tell),
            getBoundingClientRect: () => view.current?.getBoundingClientRect(),
            focus: () => view.current?.focus(),
            blur: () => view.current?.blur(),
          },
          lift,
          takesPinyin: takesPinyin(props),
          customIMECandidates,
          write: (next, at) => {
            latest.current(next);
            setCaret(at);
          },
        };
        PYIMEManager.focus(focused.current, text);
        onFocus?.(event);
      }}
      onSelectionChange={(event) => {
        const { start, end } = event.nativeEvent.selection;
        setCaret(undefined);
        if (focused.current) PYIMEManager.select(start, end);
        onSelectionChange?.(event);
      }}
      onEndEditing={onEndEditing}
      onBlur={(event) =>
        focus.onceLeft(event, () => {
          leave();
          // A browser's field knows no other end; its event carries the text, too.
          if (system.isBrowser) onEndEditing?.(event as unknown as TextInputEndEditingEvent);
          onBlur?.(event);
        })
      }
      style={[styles.input, style]}
    />
  );
}

// A browser frames the field in which one types. Its own kind of frame stays whatever the width, so both are set.
const styles = StyleSheet.create({
  input: { outlineStyle: 'solid', outlineWidth: 0, fontFamily: AppFonts.base.family },
});

import { type Ref, useContext, useImperativeHandle, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

import { withoutUnseen } from '#/common/sentence/sentenceTexts';
import type { ExpectedAnswer } from '#/common/sentence/types';
import { convertToPinyin } from '#/common/utils/pinyinToneMarks';
import { Covered } from '#/components/ui/ReadonlyCover';
import { ScalableText } from '#/components/ui/ScalableText';
import type { Text } from '#/components/ui/Text';
import { Icon } from '#/platform/icons';
import { t } from '#/translations';
import { BottomPopInputInstance, type BottomPopInputOptions } from './BottomPopInputInstance';
import { colors } from './colors';
import type { Ending } from './ending';
import { LiftContext } from './keyboardRoom';

export type BottomPopInput = {
  /** Opens the sheet, as a tap does. */
  _openRB(): void;
  getText(): string;
};

type Props = Pick<
  BottomPopInputOptions,
  'initialRowCount' | 'inputStyle' | 'inputProps' | 'inputPinyinMode' | 'isForeign' | 'submitCallback'
> & {
  ref?: Ref<BottomPopInput>;
  /** What is right, unless any answer will do. */
  expected?: ExpectedAnswer;
  /** The sheet has closed. */
  closeCallback?: (text: string, ending: Ending) => void;
  /** Wins over `defaultValue` unless it is empty. */
  value?: string;
  defaultValue?: string;
  /** How a text reads in its place. In the sheet it stands as it was written. */
  show?: (text: string) => string;
  /** What a screen reader says of it, where its text alone doesn't tell what it belongs to. */
  label?: string;
  placeholder?: string;
  placeholderTextColor?: string;
  showPlaceHolder?: boolean;
  showPencilIconInline?: boolean;
  pencilIconStyle?: StyleProp<TextStyle>;
  style?: StyleProp<TextStyle>;
  disabled?: boolean;
  onChangeText?: (text: string) => void;
  onOpen?: () => void;
  onBlur?: () => void;
};

/** Where nothing stands there is room to press. */
const GAP = '\u3000\u3000';

/** A text in a sentence or a form that stands for a text field: pressed, it is written in the sheet from below. */
export function BottomPopInput({ ref, ...props }: Props) {
  const { value = '', defaultValue = '', label, placeholder, disabled, inputPinyinMode } = props;
  const {
    placeholderTextColor = colors.placeholder,
    showPlaceHolder = true,
    showPencilIconInline = true,
  } = props;
  const isCovered = useContext(Covered);
  const page = useContext(LiftContext);
  const place = useRef<Text>(null);

  const read = (text: string) => (inputPinyinMode ? convertToPinyin(text) : text);
  const [text, setText] = useState(() => read(value || defaultValue));
  const [given, setGiven] = useState({ value, defaultValue });
  if (value !== given.value || defaultValue !== given.defaultValue) {
    setGiven({ value, defaultValue });
    if (value && value !== given.value) setText(read(value));
    else if (defaultValue !== given.defaultValue) setText(read(defaultValue));
  }

  // The sheet answers long after this drawing, and a sent text twice before the next.
  const latest = useRef({ props, text });
  latest.current = { props, text };
  const isWaiting = useRef(false);
  const take = (written: string) => {
    isWaiting.current = false;
    const next = withoutUnseen(written, latest.current.props.expected);
    if (next !== latest.current.text) {
      latest.current.text = next;
      setText(next);
      latest.current.props.onChangeText?.(next);
    }
    return next;
  };
  const open = () => {
    if (isWaiting.current) return;
    isWaiting.current = true;
    let ending: Ending = 'putAway';
    BottomPopInputInstance.show({
      value: latest.current.text,
      initialRowCount: props.initialRowCount,
      inputStyle: props.inputStyle,
      inputProps: props.inputProps,
      inputPlaceHolder: placeholder,
      inputPlaceHolderTextColor: placeholderTextColor,
      inputPinyinMode,
      isForeign: props.isForeign,
      openCallback: () => {
        page.show?.(place.current);
        latest.current.props.onOpen?.();
      },
      submitCallback(sent) {
        ending = 'sent';
        const taken = take(sent);
        latest.current.props.submitCallback?.(taken);
      },
      closeCallback(left) {
        const taken = take(left);
        latest.current.props.closeCallback?.(taken, ending);
        latest.current.props.onBlur?.();
      },
    });
  };
  useImperativeHandle(ref, () => ({ _openRB: open, getText: () => latest.current.text }));

  const isBlank = !text && placeholder === '';
  const hint = placeholder || t('components.ui.bottomPopInput:defaultPlaceHolder');
  const spoken = text || ((showPlaceHolder || isBlank) && hint);
  return (
    <ScalableText
      ref={place}
      accessibilityRole="button"
      aria-label={label || isBlank ? [label, spoken].filter(Boolean).join(', ') : undefined}
      style={props.style}
      onPress={disabled || isCovered ? undefined : open}
    >
      {(text && props.show?.(text)) ||
        text ||
        (showPlaceHolder && (
          <ScalableText style={{ color: placeholderTextColor }}>{isBlank ? GAP : hint}</ScalableText>
        ))}{' '}
      {showPencilIconInline && (
        <Icon set="FontAwesome5" name="pencil-alt" style={[styles.pencil, props.pencilIconStyle]} />
      )}
    </ScalableText>
  );
}

// On the ground line of a browser's text its other font would make the line higher.
const styles = StyleSheet.create({ pencil: { verticalAlign: 'middle' } });

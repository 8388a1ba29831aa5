import { useContext, useEffect, useRef, useState } from 'react';
import { Animated, PixelRatio, StyleSheet, type TextStyle } from 'react-native';

import { withoutUnseen } from '#/common/sentence/sentenceTexts';
import type { ExpectedAnswer } from '#/common/sentence/types';
import { AppSizes } from '#/common/theme';
import { convertToPinyin } from '#/common/utils/pinyinToneMarks';
import { trimUnseen } from '#/common/utils/unseen';
import type { Ending } from '#/components/typing/ending';
import { keyboardRoom } from '#/components/typing/keyboardRoom';
import { PYIMEManager } from '#/components/typing/PYIMEManager';
import { Covered } from '#/components/ui/ReadonlyCover';
import { Text } from '#/components/ui/Text';
import { TextInput, type TextInputProps } from '#/components/ui/TextInput';
import { useMoving } from '#/components/ui/useMoving';
import { locale } from '#/platform/locale';
import { system } from '#/platform/system';
import { textSize } from '#/platform/textSize';
import { colors, texts } from './colors';

/** How wide a text is, in characters. */
function weigh(text: string): number {
  let weight = 0;
  for (let i = 0; i < text.length; i++) weight += text.charCodeAt(i) < 128 ? 0.7 : 1.23;
  return weight;
}

/** The width of a field that shows the text and never has less room than for `charCount` characters. */
export function widthFor(text: string, charCount: number, fontSize: number, padding: number): number {
  const width = Math.max(weigh(text), charCount) * fontSize + 2 * padding;
  return PixelRatio.roundToNearestPixel(Math.min(width, AppSizes.screen.width));
}

type Props = Omit<TextInputProps, 'ref' | 'value' | 'defaultValue' | 'onSubmitEditing' | 'onBlur'> & {
  value: string;
  /** What is right, unless any answer will do. */
  expected?: ExpectedAnswer;
  /** How many characters it has room for when it is empty. */
  initialCharCount?: number;
  fontSize?: number;
  hPadding?: number;
  /** Numbered pinyin such as "ni3" gets its tone marks when the field is left. */
  inputPinyinMode?: boolean;
  onLeave?: (ending: Ending) => void;
};

/** A text field of one line that grows with what is typed. */
export function AutoWidthInput({
  value,
  expected = '',
  initialCharCount = 0,
  fontSize = texts.sentence.fontSize,
  hPadding = AppSizes.paddingXs,
  inputPinyinMode,
  style,
  onChangeText,
  onFocus,
  onLeave,
  ...field
}: Props) {
  const [isCurrent, setCurrent] = useState(false);
  const scale = textSize.useScale();
  const size = fontSize * scale;
  const widthOf = (text = '') => widthFor(text, initialCharCount > 0 ? initialCharCount : 4, size, hPadding);
  const fullWidth = Math.max(widthOf(value), widthOf(field.placeholder));
  const width = useMoving(fullWidth);
  // Where nobody can go through it with the caret, a long answer is drawn as a text, which may break.
  const isText = useContext(Covered) && widthFor(value, 0, size, hPadding) > SHORT;
  // Where pinyin or English is expected, words are offered all the same. Chinese may also be written in digits.
  const isChinese = [expected].flat().every((text) => /[\d\u2000-\uffff]$/.test(trimUnseen(text)));

  // A field may be left before its owner has drawn what was typed last.
  const text = useRef(value);
  text.current = value;
  /** What he himself has in it. The right answer may have taken its place. */
  const own = useRef(value);
  const ending = useRef<Ending>('left');
  const change = (next: string) => {
    text.current = next;
    own.current = next;
    onChangeText?.(next);
  };
  const whenGone = useRef(() => {});
  const leave = () => {
    whenGone.current = () => {};
    setCurrent(false);
    const toned = inputPinyinMode ? convertToPinyin(text.current) : text.current;
    const meant = withoutUnseen(toned, expected);
    if (own.current === text.current && meant !== text.current) change(meant);
    onLeave?.(ending.current);
  };
  // One that goes away while somebody writes in it isn't told that it is left.
  if (isCurrent) whenGone.current = leave;
  useEffect(() => () => whenGone.current(), []);

  // The box has them: an Android field that gets another shadow takes the system's padding back, and hides its text.
  const { backgroundColor, borderColor, borderRadius, borderWidth, boxShadow, ...look } =
    StyleSheet.flatten<TextStyle>([styles.field, locale.chineseFont, isCurrent && styles.current, style]);
  const frame = { backgroundColor, borderColor, borderRadius, borderWidth, boxShadow };
  return (
    <Animated.View
      onLayout={keyboardRoom.grown}
      style={[styles.box, frame, isText && styles.row, { width: isText ? fullWidth : width }]}
    >
      <TextInput
        autoCapitalize="none"
        autoCorrect={false}
        underlineColorAndroid="transparent"
        {...field}
        submitBehavior="submit"
        onSubmitEditing={({ currentTarget }) => {
          // Half-typed pinyin would count as a wrong answer.
          if (isChinese && PYIMEManager.isOffering()) return;
          ending.current = 'sent';
          currentTarget.blur();
        }}
        ref={locale.inChinese}
        value={value}
        onChangeText={change}
        onFocus={(event) => {
          own.current = text.current;
          ending.current = 'left';
          setCurrent(true);
          onFocus?.(event);
        }}
        onBlur={leave}
        style={[
          { minHeight: HEIGHT * scale, paddingHorizontal: hPadding },
          look,
          { fontSize: size },
          isText && styles.strut,
        ]}
      />
      {isText && (
        <Text
          ref={locale.inChinese}
          // A browser reads the field aloud. Phones pass over one without width.
          aria-hidden={system.isBrowser}
          style={[
            { paddingHorizontal: hPadding },
            look,
            styles.text,
            { fontSize: size, lineHeight: LINE * scale },
          ]}
        >
          {value}
        </Text>
      )}
    </Animated.View>
  );
}

const HEIGHT = 30;
/** Of a text that breaks. */
const LINE = 24;
/** What isn't wider fits into every line. */
const SHORT = 100;

const styles = StyleSheet.create({
  box: { maxWidth: '100%' },
  field: {
    ...texts.answer,
    width: '100%',
    paddingVertical: 0,
    borderRadius: 3,
    textAlign: 'center',
    backgroundColor: colors.blank,
    boxShadow: `0 1px 0 ${colors.rule}`,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  /** The field beside its text: a single line is as high as before, and its owner hears that it is left. */
  strut: { width: 0, paddingHorizontal: 0 },
  text: { flexShrink: 1, width: 'auto', paddingVertical: (HEIGHT - LINE) / 2, textAlign: 'left' },
  current: { backgroundColor: colors.current, boxShadow: `0 2px 0 ${colors.cursorLine}` },
});

import { memo, type ReactNode, type RefObject, useContext, useRef, useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { MarkedWord } from '#/common/sentence/types';
import { AppColors } from '#/common/theme';
import { isDeepEqual } from '#/common/utils/values';
import { WordSign } from '#/components/chinese/WordSign';
import { BottomPopInput } from '#/components/typing/BottomPopInput';
import type { Ending } from '#/components/typing/ending';
import { LiftContext } from '#/components/typing/keyboardRoom';
import { ScalableText } from '#/components/ui/ScalableText';
import { textSize } from '#/platform/textSize';
import { t } from '#/translations';
import { AutoWidthInput } from './AutoWidthInput';
import { colors, texts } from './colors';
import type { SaveImage } from './drawings';
import { WriteInput } from './WriteInput';

/** The answers of a sentence, by the place of each blank among its words. Always the same for the same sentence. */
export type Answers = {
  values: string[];
  change(place: number, text: string): void;
  leave(ending: Ending): void;
  saveImage: SaveImage;
};

export type BlankLook = {
  /** Any answer will do. What is expected is a hint. */
  isFree?: boolean;
  pinyinMode?: boolean;
  /** Of blanks that are typed or drawn in place. */
  inputStyle?: StyleProp<TextStyle>;
  placeholderTextColor?: string;
  /** Typed answers are green when they are right, else red. */
  showRightOrWrongColor?: boolean;
  /** The right answer stands in each blank, */
  showTips?: boolean;
  /** or below each wrong one. */
  showTipsBelow?: boolean;
  tipTextStyle?: StyleProp<TextStyle>;
  /** Drawings can't be added or removed. */
  isReadonly?: boolean;
};

type Props = BlankLook & {
  word: MarkedWord;
  place: number;
  /** All lines of its sentence. */
  lines: RefObject<View | null>;
  answers: Answers;
  /** Shown in place of the answer, until somebody writes. */
  cover?: string;
  placeholder?: string;
  /** Of a blank that is written in the sheet. */
  textStyle?: StyleProp<TextStyle>;
};

/** A blank of a sentence. It keeps what stands in it, so that typing draws nothing else. */
export const Blank = memo((props: Props) => {
  const { word, place, answers, cover, inputStyle, isReadonly } = props;
  if (!(word.type & TEXT_MARK_TYPE.WRITE_INPUT)) return <TextBlank {...props} />;
  return (
    <WriteInput
      // Nobody knows the right drawing: the student's own stays.
      value={answers.values[place] || cover}
      inputStyle={inputStyle}
      isReadonly={isReadonly}
      onSaveImage={answers.saveImage}
      onChangeText={(text) => {
        answers.change(place, text);
        answers.leave('putAway');
      }}
    />
  );
}, isDeepEqual);

function TextBlank({ word, place, lines, answers, cover, placeholder = '', textStyle, ...look }: Props) {
  const {
    pinyinMode,
    placeholderTextColor = AppColors.placeholder,
    showRightOrWrongColor,
    showTips,
    showTipsBelow,
  } = look;
  const { defaultValue: trueVal = '', initialCharCount, initialRowCount } = word.setting;

  const page = useContext(LiftContext);
  const box = useRef<View>(null);

  const now = cover ?? answers.values[place] ?? '';
  const [text, setText] = useState(now);
  const [lastCover, setLastCover] = useState(cover);
  if (cover !== lastCover) {
    setLastCover(cover);
    setText(now);
  }
  const change = (next: string) => {
    setText(next);
    answers.change(place, next);
  };

  const tip = SentenceMarkup.GetDefaultAnswerToShow(trueVal);
  const isRight = showTips || SentenceMarkup.IsAnswerRightForInput(text, trueVal);
  const mark = showRightOrWrongColor ? (isRight ? 'yes' : 'no') : undefined;
  const shown = showTips ? tip : text;
  const verdict = mark && marks[mark];

  const isTyped = word.type === TEXT_MARK_TYPE.INPUT;
  const expected = look.isFree ? undefined : trueVal;
  const field = isTyped ? (
    <AutoWidthInput
      value={shown}
      expected={expected}
      initialCharCount={initialCharCount}
      inputPinyinMode={pinyinMode}
      placeholder={placeholder}
      placeholderTextColor={placeholderTextColor}
      aria-label={placeholder || t('components.ui.bottomPopInput:defaultPlaceHolder')}
      style={[look.inputStyle, verdict]}
      onChangeText={change}
      // It comes up by itself. What was to be in view before could scroll it away.
      onFocus={() => page.show?.()}
      onLeave={answers.leave}
    />
  ) : (
    <BottomPopInput
      defaultValue={shown}
      expected={expected}
      initialRowCount={initialRowCount}
      inputPinyinMode={pinyinMode}
      placeholder={placeholder}
      placeholderTextColor={placeholderTextColor}
      showPencilIconInline={!mark && !look.isReadonly}
      pencilIconStyle={styles.pencil}
      style={[styles.sheet, textStyle, texts.boxed, verdict]}
      onChangeText={change}
      onOpen={() => page.show?.(lines.current, box.current)}
      closeCallback={(_, ending) => answers.leave(ending)}
    />
  );
  return (
    <View ref={box} style={styles.place}>
      {field}
      {mark && <WordSign kind={mark} style={styles.sign} />}
      {showTipsBelow && !isRight && tip !== '' && <Tip style={look.tipTextStyle}>{tip}</Tip>}
    </View>
  );
}

/**
 * It is as wide as it needs, and its first line takes no height, so that lines stay in line. In a box without height phones
 * would draw nothing.
 */
const Tip = ({ style, children }: { style: StyleProp<TextStyle>; children: ReactNode }) => (
  <View style={{ marginBottom: -texts.tip.lineHeight * textSize.useScale() }}>
    <ScalableText style={[texts.tip, style]}>{children}</ScalableText>
  </View>
);

/** Frames grow inwards, so a mark moves nothing. */
const mark = (color: string, backgroundColor: string) => ({
  color,
  backgroundColor,
  boxShadow: `inset 0 0 0 2px ${color}`,
});
const marks = StyleSheet.create({
  yes: mark(colors.yes, colors.yesGround),
  no: mark(colors.no, colors.noGround),
});

const styles = StyleSheet.create({
  place: { flexShrink: 1, alignItems: 'center', marginHorizontal: 2, marginVertical: 1 },
  sheet: { paddingHorizontal: 5, borderRadius: 3, backgroundColor: colors.blank },
  // On white, else the frame shows through.
  sign: { top: -5, right: -5, borderRadius: 6, backgroundColor: colors.noGround },
  pencil: { color: AppColors.link },
});

import { memo, useRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { MarkedWord, ParsedSentence } from '#/common/sentence/types';
import { convertToPinyin } from '#/common/utils/pinyinToneMarks';
import { isDeepEqual } from '#/common/utils/values';
import { SpokenLine } from '#/components/chinese/SpokenLine';
import { groupWords, JUSTIFIED, WordFlow } from '#/components/chinese/WordFlow';
import { ScalableText } from '#/components/ui/ScalableText';
import { Icon, type IconName } from '#/platform/icons';
import { locale } from '#/platform/locale';
import { system } from '#/platform/system';
import { textSize } from '#/platform/textSize';
import { type Answers, Blank, type BlankLook } from './Blank';
import { texts } from './colors';

const { INPUT, POP_INPUT, WRITE_INPUT, ICON, SKIP } = TEXT_MARK_TYPE;
const BLANKS = INPUT | POP_INPUT | WRITE_INPUT;

/** The places of the blanks among the words. */
export const findBlanks = (words: MarkedWord[]) =>
  words.flatMap(({ type }, place) => (type & BLANKS ? place : []));

export type SentenceLook = BlankLook & {
  /** Lines may break between any two characters, not only around marked words. */
  multiline?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** Replaces the look of the text as a whole. */
  defFont?: TextStyle;
  /** Over the look of single words, and of blanks that are written in the sheet. */
  extraTextStyle?: StyleProp<TextStyle>;
  /** Placeholders over those of the sentence. */
  inputPlaceHolder?: (string | null | undefined)[];
};

type Piece = { place: number; chars: string[] };

/** Stands for a blank or an icon among the characters. */
const BOX = ['□'];
/** The first word of an indented sentence begins two characters later. */
const INDENT: Piece = { place: -1, chars: ['\u3000\u3000'] };

/** Single characters, but letters and digits that belong together stay so, as in "12:30", "1/2" and "a.m.". */
const PIECES = /(?:(?:[^\p{Script=Han}\s\p{P}]|['’-]|\b(?:[.,:]\b|\/(?=\d)))+|.)\s*/gsu;

function cut({ type, text }: MarkedWord, place: number, isFine?: boolean): Piece[] {
  if (type & SKIP) return [];
  if (type & (BLANKS | ICON)) return [{ place, chars: BOX }];
  const pieces = isFine ? (String(text).match(PIECES) ?? []) : [String(text)];
  return pieces.map((piece) => ({ place, chars: [...piece] }));
}

type Props = SentenceLook & {
  sentence: ParsedSentence;
  answers: Answers;
  /** What each blank shows in place of its answer. */
  covers: (string | undefined)[];
};

/** Draws the sentence. It rests while its owner is drawn anew, for another sentence perhaps. */
export const SentenceWords = memo(
  ({
    sentence: { type, setting, words },
    answers,
    multiline,
    containerStyle,
    defFont = texts.sentence,
    extraTextStyle,
    inputPlaceHolder = [],
    covers,
    ...look
  }: Props) => {
    const has = (bits: number) => words.some((word) => word.type & bits);
    const blanks = findBlanks(words);
    const lines = useRef<View>(null);
    // Blanks are boxes, and all else stands beside them: phones don't know where a part of a running text is.
    const isInline = blanks.length === 0;
    const align = has(WRITE_INPUT) ? 'flex-end' : 'center';

    const { childStyleList, textAlign, flex, ...box } = SentenceMarkup.GetSentenceStyleBySentenceCommand(
      type,
      setting,
    );
    const pieces = words.flatMap((word, place) => cut(word, place, multiline && !isInline));
    if (childStyleList) pieces.unshift(INDENT);

    const tip = texts.tip.lineHeight * textSize.useScale();
    const read = (chars: string[]) => {
      const text = chars.join('');
      return look.pinyinMode ? convertToPinyin(text) : text;
    };
    // Screen readers on phones say each piece for itself. The first with text speaks for all up to the next blank or icon.
    const said = pieces.filter(({ chars }) => chars.join('').trim());
    const voice = (at: number) => {
      if (isInline || system.isBrowser) return undefined;
      const own = said.indexOf(pieces[at] as Piece);
      if (own < 0 || (own > 0 && said[own - 1]?.chars !== BOX)) return { 'aria-hidden': true };
      const next = pieces.findIndex(({ chars }, i) => i > at && chars === BOX);
      const all = pieces.slice(at, next < 0 ? undefined : next);
      return { 'aria-label': read(all.flatMap(({ chars }) => chars)) };
    };
    const isBlank = (at: number) => blanks.includes(pieces[at]?.place ?? -1);
    // What opens an answer of several lines stands beside the first, what closes it beside the last.
    const edges =
      isInline || align !== 'center'
        ? []
        : groupWords(pieces).flatMap((group) => {
            const blank = group.findIndex(isBlank);
            return group.map((_, i) => blank >= 0 && (i < blank ? styles.first : styles.last));
          });
    const draw = ({ place, chars }: Piece, key: number) => {
      const word = words[place];
      const font = [!isInline && defFont, locale.chineseFont];
      const style = [font, SentenceMarkup.GetRunStyle(word?.type), extraTextStyle];
      if (word && word.type & BLANKS) {
        const number = blanks.indexOf(place);
        return (
          <Blank
            key={key}
            {...look}
            word={word}
            place={place}
            lines={lines}
            answers={answers}
            cover={covers[number]}
            placeholder={inputPlaceHolder[number] ?? word.setting.placeholder}
            textStyle={style}
          />
        );
      }
      if (word && word.type & ICON) {
        const { name, size, color } = word.setting;
        const glyph = { name: name as IconName<'FontAwesome5'>, size: size || undefined, color };
        return <Icon key={key} set="FontAwesome5" {...glyph} style={extraTextStyle} />;
      }
      const run = (
        <Run key={key} style={style} {...voice(key)}>
          {read(chars)}
        </Run>
      );
      const edge = edges[key];
      // In a row that breaks, phones pass over the margins of a text. In a box it stands as high as one beside a mark.
      return isInline || (system.isBrowser && !edge) ? (
        run
      ) : (
        <View key={key} style={edge}>
          {run}
        </View>
      );
    };

    const content = (
      <View ref={locale.inChinese} style={[box, containerStyle]}>
        {isInline ? (
          <ScalableText style={[defFont, textAlign && { textAlign }]}>{pieces.map(draw)}</ScalableText>
        ) : (
          <WordFlow
            ref={lines}
            words={pieces}
            pinyinVisible={false}
            align={align}
            style={[
              styles.lines,
              JUSTIFIED[textAlign ?? ''],
              look.showTipsBelow && has(INPUT | POP_INPUT) && { rowGap: tip, paddingBottom: tip },
            ]}
          >
            {(_, i) => draw(pieces[i] as Piece, i)}
          </WordFlow>
        )}
      </View>
    );
    const role = SentenceMarkup.GetDialogRole(type, setting);
    return role ? <SpokenLine role={role}>{content}</SpokenLine> : content;
  },
  isDeepEqual,
);

/** A piece of text that rests while a blank beside it is answered. */
const Run = memo(ScalableText, isDeepEqual);

const styles = StyleSheet.create({
  // Blanks below each other, also those of the next sentence, don't look like one.
  lines: { rowGap: 4, paddingVertical: 2 },
  first: { alignSelf: 'flex-start' },
  last: { alignSelf: 'flex-end' },
});

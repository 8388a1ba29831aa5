import { type Ref, useImperativeHandle, useMemo, useRef, useState } from 'react';

import { SentenceMarkup } from '#/common/sentence/SentenceMarkup';
import type { ExpectedAnswer, ParsedSentence } from '#/common/sentence/types';
import type { Ending } from '#/components/typing/ending';
import type { Answers } from './Blank';
import type { SaveImage } from './drawings';
import { findBlanks, type SentenceLook, SentenceWords } from './SentenceWords';

export type MarkedSentenceView = {
  /** The whole sentence, with what stands in its blanks. */
  getWholeValue(): string;
  /** What stands in each blank. Inside `onBlur` that is the new text already. */
  getInputValueArray(): string[];
  /** What belongs there. Nothing is expected of a drawing. */
  getInputDefaultValueArray(): ExpectedAnswer[];
};

type Props = SentenceLook & {
  ref?: Ref<MarkedSentenceView>;
  /** A sentence with marks. */
  content?: string;
  /** The answers to begin with. They count as the student's own. */
  initialInputValue?: (string | null | undefined)[];
  /**
   * What the blanks show in place of the student's own answers, such as the right ones. Where nothing is given, or
   * nothing any more, a blank shows its own answer. None of these is ever read as an answer.
   */
  inputValues?: (ExpectedAnswer | null | undefined)[];
  /** Begins with the expected answers. */
  showDefaultInputValue?: boolean;
  /** Called with the whole sentence after each change. */
  onContentChange?: (text: string) => void;
  /** Called when a blank is left, and when a drawing has arrived or gone. */
  onBlur?: (ending: Ending) => void;
  /** Sends a drawing, as `handSaveImage` does. */
  onSaveImage?: SaveImage;
};

/** A sentence whose blanks are answered: typed in place, written in the sheet from below, or drawn by hand. */
export function MarkedSentenceView({ content = '', ...props }: Props) {
  const { key, sentence } = useMemo(() => {
    const sentence = SentenceMarkup.ParseSentence(content);
    // With other words the answers go, too.
    return { key: JSON.stringify([sentence.type, sentence.setting, sentence.words]), sentence };
  }, [content]);
  return <Sentence key={key} sentence={sentence} {...props} />;
}

type SentenceProps = Omit<Props, 'content'> & { sentence: ParsedSentence };

function Sentence({
  ref,
  sentence,
  initialInputValue = [],
  inputValues = [],
  showDefaultInputValue,
  onContentChange,
  onBlur,
  onSaveImage,
  ...look
}: SentenceProps) {
  const latest = useRef({ onContentChange, onBlur, onSaveImage });
  latest.current = { onContentChange, onBlur, onSaveImage };

  /** What was given last for the blank at a place, and what of that is still shown. */
  const [covers] = useState(() => new Map<number, { given?: string; cover?: string }>());
  const { words } = sentence;
  const blanks = useMemo(() => findBlanks(words), [words]);
  const [answers] = useState((): Answers => {
    const values = words.map(({ text }) => String(text));
    for (const [number, place] of blanks.entries())
      values[place] = showDefaultInputValue
        ? SentenceMarkup.GetDefaultAnswerToShow(words[place]?.setting.defaultValue ?? '')
        : (initialInputValue[number] ?? '');
    return {
      values,
      change(place, text) {
        values[place] = text;
        covers.set(place, { ...covers.get(place), cover: undefined });
        latest.current.onContentChange?.(values.join(''));
      },
      leave: (ending) => latest.current.onBlur?.(ending),
      saveImage: (...drawing) => latest.current.onSaveImage?.(...drawing),
    };
  });
  useImperativeHandle(ref, () => ({
    getWholeValue: () => answers.values.join(''),
    getInputValueArray: () => blanks.map((place) => answers.values[place] ?? ''),
    getInputDefaultValueArray: () => blanks.map((place) => words[place]?.setting.defaultValue ?? ''),
  }));
  for (const [number, place] of blanks.entries()) {
    const given = SentenceMarkup.GetDefaultAnswerToShow(inputValues[number]) ?? undefined;
    // What was given before doesn't come back over what was written since.
    if (covers.get(place)?.given === given) continue;
    // An owner that hands back what it has read covers nothing.
    covers.set(place, { given, cover: given === answers.values[place] ? undefined : given });
  }
  return (
    <SentenceWords
      sentence={sentence}
      answers={answers}
      covers={blanks.map((place) => covers.get(place)?.cover)}
      {...look}
    />
  );
}

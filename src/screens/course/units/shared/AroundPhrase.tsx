import type { ReactNode } from 'react';

import type { WordData } from '#/common/sentence/types';
import { isTwoWordsSame } from '#/common/utils/words';
import { WordFlow } from '#/components/chinese/WordFlow';
import { textOf } from './textOf';

/** Where a phrase stands among words: as one of them, or else as a part of a longer one. */
export function findPhrase(words: (WordData | null)[], phrase: WordData, isLast = false) {
  const own = words.map((word) => isTwoWordsSame(word, phrase));
  const place = isLast ? own.lastIndexOf(true) : own.indexOf(true);
  return place < 0 ? words.findIndex((word) => textOf(word).includes(textOf(phrase))) : place;
}

type Props = {
  word: WordData;
  phrase: WordData;
  draw: (part: WordData) => ReactNode;
  /** The gap that the phrase has left in the word. */
  children: ReactNode;
};

/** A word out of which a phrase was taken, which may be all of it. */
function AroundPhrase({ word: { chars, syllables }, phrase, draw, children }: Props) {
  const start = textOf({ chars }).indexOf(textOf(phrase));
  const end = start + phrase.chars.length;
  const part = (from: number, to?: number) =>
    chars.slice(from, to).length > 0 &&
    draw({ chars: chars.slice(from, to), syllables: syllables?.slice(from, to) });
  return (
    <>
      {part(0, start)}
      {children}
      {part(end)}
    </>
  );
}

type TextProps = Pick<Props, 'phrase' | 'draw'> & {
  /** Its words, and null for each false gap. */
  layout: (WordData | null)[];
  /** The place of the word out of which the phrase was taken. */
  right?: number;
  renderGap: (place: number) => ReactNode;
};

/** A sentence with the gap that a phrase has left in it, and with false ones. */
export const GappedText = ({ layout, phrase, right, draw, renderGap }: TextProps) => (
  <WordFlow words={layout.map((entry) => entry ?? phrase)}>
    {(word, place) => {
      if (layout[place] === null) return renderGap(place);
      if (place !== right) return draw(word);
      return (
        <AroundPhrase word={word} phrase={phrase} draw={draw}>
          {renderGap(place)}
        </AroundPhrase>
      );
    }}
  </WordFlow>
);

/** Two phrases that have been joined. What is written about them is never judged. */
export type Pair = { text: string; pinyin: string; meaning: string };

/** A pair that isn't judged yet, or was wrong: it can be taken apart again. */
export type OpenPair = Pair & { id: number; first: string; second: string; isWrong: boolean };

export type Side = 'first' | 'second';

/** How far phrases have been joined into pairs. */
export type Match = {
  /** The phrases that are left, in two columns. */
  first: string[];
  second: string[];
  /** The place in each column that was tapped last. */
  picked: Partial<Record<Side, number>>;
  open: OpenPair[];
  /** The pairs that were right. */
  right: Pair[];
  /** The pairs are those of an earlier answer, and their phrases still stand in the columns. */
  isRestored?: boolean;
  /** All phrases have been joined once, so what is to be written about them is asked for. */
  showInput?: boolean;
};

const without = <Member>(list: Member[], place: number) => list.filter((_, i) => i !== place);

/** Picks a phrase, and joins it with the one that is picked on the other side. */
export function pick(match: Match, side: Side, place: number, joiner: string): Match {
  // An earlier answer doesn't count any more: the matching starts over.
  const begun = match.isRestored ? { ...match, open: [], right: [], isRestored: false } : match;
  const picked = { ...match.picked, [side]: place };
  if (picked.first === undefined || picked.second === undefined) return { ...begun, picked };
  const [first = '', second = ''] = [match.first[picked.first], match.second[picked.second]];
  const pair = {
    id: 1 + Math.max(0, ...begun.open.map(({ id }) => id)),
    first,
    second,
    text: first + joiner + second,
    pinyin: '',
    meaning: '',
    isWrong: false,
  };
  const left = without(match.first, picked.first);
  return {
    ...begun,
    first: left,
    second: without(match.second, picked.second),
    picked: {},
    open: [...begun.open, pair],
    showInput: begun.showInput || left.length === 0,
  };
}

/** Takes a pair apart: its phrases go to the ends of the columns. */
export function undo(match: Match, pair: OpenPair): Match {
  const open = match.open.filter(({ id }) => id !== pair.id);
  if (match.isRestored) return { ...match, open };
  return { ...match, open, first: [...match.first, pair.first], second: [...match.second, pair.second] };
}

/** Moves the right pairs up. */
export function judge(match: Match, expected: string[]): Match {
  const isRight = ({ text }: Pair) => expected.includes(text);
  return {
    ...match,
    right: [...match.right, ...match.open.filter(isRight)],
    open: match.open.filter((pair) => !isRight(pair)).map((pair) => ({ ...pair, isWrong: true })),
  };
}

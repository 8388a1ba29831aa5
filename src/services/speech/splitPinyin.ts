/** Cuts each syllable behind its initial: "zhong guo" gives "zh g" and "ong uo". */
export function splitPinyinToInitialAndFinal(syllables: string) {
  const pieces = syllables.split(' ');
  const initial = pieces.map((piece) => /^(?:[zcs]h|[bpmfdtnlgkhjqxrzcsyw])/.exec(piece)?.[0] ?? '');
  const final = pieces.map((piece, index) => piece.slice(initial[index]?.length));
  return { initial, final, initialStr: initial.join(' '), finalStr: final.join(' ') };
}

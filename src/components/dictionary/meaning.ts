import type { Definition } from '#/services/dictionary/entries';

const split = (meanings: string) => meanings.split(';').map((meaning) => meaning.trim());

/** "good(好); well" from what the dictionary has in two lists. */
export const meaningOf = ({ semantics }: Definition['explanations'][number]): string =>
  semantics
    .flatMap(({ meaning }) => {
      const chinese = split(meaning.zh);
      return split(meaning.en.replace(':', '')).map((en, i) => en + (chinese[i] ? `(${chinese[i]})` : ''));
    })
    .filter(Boolean)
    .join('; ');

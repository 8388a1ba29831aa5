import type { WordData } from '#/common/sentence/types';
import type { Letter } from './CharPinyinCell';

/** What the mounted sheet can be asked for. */
export type ExplanationSheet = {
  /** Looks a word up. */
  handleWordExplanationSheet(word: WordData): void;
  handleLetterExplanationSheet(letter: Letter): void;
  /** Ends the search for a word that the dictionary doesn't have. */
  handleNoData(word: WordData): void;
};

/** The way to the one dictionary sheet of the app. While none is mounted, nothing happens. */
export const BottomPopExplanationInstance = {
  /** Whoever mounts the sheet puts it here. */
  BottomPopExplanationInstanceE: null as ExplanationSheet | null,
  handleWordExplanationSheet(word: WordData) {
    BottomPopExplanationInstance.BottomPopExplanationInstanceE?.handleWordExplanationSheet(word);
  },
  handleLetterExplanationSheet(letter: Letter) {
    BottomPopExplanationInstance.BottomPopExplanationInstanceE?.handleLetterExplanationSheet(letter);
  },
  handleNoData(word: WordData) {
    BottomPopExplanationInstance.BottomPopExplanationInstanceE?.handleNoData(word);
  },
} satisfies ExplanationSheet & Record<string, unknown>;

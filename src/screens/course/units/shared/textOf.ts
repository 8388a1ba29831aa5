import { trimUnseen } from '#/common/utils/unseen';

/** Chinese as exercises hold it: character by character, or as one text. */
export type Text = { chars?: string | string[] | null };

export const textOf = (text?: Text | null) => [text?.chars ?? ''].flat().join('');

/** A blank or a line break may be a word of its own. It isn't placed: nobody would find its tile. */
export const isSeen = (text?: Text | null) => trimUnseen(textOf(text)) !== '';

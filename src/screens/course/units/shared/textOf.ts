/** Chinese as exercises hold it: character by character, or as one text. */
export type Text = { chars?: string | string[] | null };

export const textOf = (text?: Text | null) => [text?.chars ?? ''].flat().join('');

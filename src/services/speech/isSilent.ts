/** Whether a character isn't spoken: it is neither a letter nor a number. */
export const isSilent = (character: string) => !/[\p{L}\p{N}]/u.test(character);

/** What is spoken of a text. */
export const withoutSigns = (text: string) => [...text].filter((character) => !isSilent(character)).join('');

const AT_ENDS = /^[\s\p{Cf}]+|[\s\p{Cf}]+$/gu;

/** A text without what nobody sees at its ends: blanks, line breaks, and the signs without width that copied texts hold. */
export const trimUnseen = (text: string) => text.replace(AT_ENDS, '');

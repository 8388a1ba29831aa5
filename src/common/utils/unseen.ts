const AT_ENDS = /^[\s\p{Cf}]+|[\s\p{Cf}]+$/gu;

/**
 * A text without what nobody sees at its ends: blanks, line breaks, and the signs without width that copied texts hold.
 * What is no text stays.
 */
export const trimUnseen = <Value>(value: Value) =>
  (typeof value === 'string' ? value.replace(AT_ENDS, '') : value) as Value;

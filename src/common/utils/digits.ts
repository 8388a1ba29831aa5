/**
 * For what is sent: Arabic, Persian and Chinese keyboards may write other digits than 0 to 9. Each of these rows begins
 * at a multiple of 16.
 */
export const plainDigits = (text: string) =>
  text.replace(/[\u0660-\u0669\u06f0-\u06f9\uff10-\uff19]/g, (digit) => String(digit.charCodeAt(0) % 16));

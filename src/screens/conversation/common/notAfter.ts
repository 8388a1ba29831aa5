/**
 * For a regular expression: none of these characters stands before what follows. Safari can't look back before 16.4: there
 * nothing is asked.
 */
export function notAfter(characters: string) {
  const look = `(?<![${characters}])`;
  try {
    new RegExp(look);
    return look;
  } catch {
    return '';
  }
}

const KEYWORD = /\\k\{([^}]*)\}/g;

/**
 * Puts into the place of each marked keyword the phrase with its number. All in one pass: a phrase may be a keyword
 * itself. One without a phrase stays.
 */
export const replaceKeywords = (lines: string[], keywords: string[], phrases: string[]) =>
  lines.map((line) =>
    line.replace(KEYWORD, (mark, keyword: string) => {
      const phrase = phrases[keywords.indexOf(keyword)];
      return phrase ? `\\k{${phrase}}` : mark;
    }),
  );

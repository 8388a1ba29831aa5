/** Which part of the questions is answered right, to two decimals. Without any question it is none. */
export function share(verdicts: boolean[]) {
  const right = verdicts.filter(Boolean).length;
  return verdicts.length > 0 ? Math.round((100 * right) / verdicts.length) / 100 : 0;
}

/** The same as most exercises about an article report it: "0.67", "1.00". */
export const shareText = (verdicts: boolean[]) => share(verdicts).toFixed(2);

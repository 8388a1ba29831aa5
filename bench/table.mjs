const median = (numbers) => numbers.toSorted((a, b) => a - b)[numbers.length >> 1];

/** The columns of what is measured with `pages.trace`. */
export const CLOCKS = ['time', 'main thread', 'slow processor'];

/** What they show, from readings on the usual and on a slow processor. */
export const readClocks = (usual, slow) => [
  median(usual.map(({ time }) => time)),
  median(usual.map(({ thread }) => thread)),
  median(slow.map(({ time }) => time)),
];

export const ratios = (values, others) => values.map((value, i) => value / others[i]);

const short = (value) =>
  Math.abs(value) < 10 ? String(Number(value.toFixed(2))) : String(Math.round(value));

/**
 * Prints a table. Each row is what was measured, the unit, a value for each column, and maybe what the values are to be
 * at most: a number for all of them, or one for each. A value above that has a mark.
 */
export function print({ columns, rows }) {
  const width = 15;
  console.log(`\n${' '.repeat(55)}${columns.map((name) => name.padStart(width)).join('')}`);
  for (const [what, unit, values, atMost] of rows) {
    const limits = typeof atMost === 'number' ? values.map(() => atMost) : (atMost ?? []);
    const cells = values.map((value, i) =>
      `${short(value)} ${unit} ${value > limits[i] ? '!' : ' '}`.padStart(width + 1),
    );
    const limit = atMost ? `   at most ${limits.find((limit) => limit !== undefined)} ${unit}` : '';
    console.log(`${what.padEnd(55)}${cells.join('').slice(1)}${limit}`);
  }
}

import type { Updates } from './types';

/** A browser loads the newest version with the page. */
export const updates = { watch: () => () => {}, hasReplaced: () => false } satisfies Updates;

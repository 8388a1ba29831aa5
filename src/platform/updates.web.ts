import type { Updates } from './updates.types';

/** A browser loads the newest version with the page. */
export const updates = { watch: () => () => {} } satisfies Updates;

import type { Focus } from './focus.types';

/** The system does so by itself for what is hidden from screen readers. */
export const focus = { setCovered: (_view, _isCovered) => {} } satisfies Focus;

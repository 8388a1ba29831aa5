import type { Player } from './types';

/** Silent so far: there is nothing to hear. */
export const player = {
  play: (_url, onDone) => onDone(false),
  stop() {},
} satisfies Player;

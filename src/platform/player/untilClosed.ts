import type { Player } from './types';

/** A phone throws at every call to a player that was given back. A browser's may already serve another sound. */
export function untilClosed(player: Player) {
  let isClosed = false;
  const calls = Object.entries<(...given: never[]) => void>(player).map(([name, call]) => [
    name,
    (...given: never[]) => {
      if (isClosed) return;
      isClosed = name === 'close';
      call(...given);
    },
  ]);
  return Object.fromEntries(calls) as Player;
}

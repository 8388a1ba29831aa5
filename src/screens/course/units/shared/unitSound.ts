import { hostState } from '#/common/hostState';
import { buildFilePathInUnits } from '#/common/utils/files';
import { player } from '#/platform/player';

const playing = hostState<{ path: string } | null>(null);

/** The one sound of the exercise on show. `UnitView` stops it when the exercise leaves. */
export const unitSound = {
  /** Plays recordings one after the other; `onEnd` only when the last has come to its end. */
  play([path, ...rest]: string[], onEnd?: () => void) {
    unitSound.stop();
    if (!path) return;
    const mine = { path };
    playing.set(mine);
    player.play(buildFilePathInUnits(path), (hasEnded) => {
      if (playing.get() !== mine) return;
      playing.set(null);
      if (!hasEnded) return;
      if (rest.length > 0) unitSound.play(rest, onEnd);
      else onEnd?.();
    });
  },
  stop() {
    player.stop();
    playing.set(null);
  },
  usePlaying: () => playing.use()?.path,
};

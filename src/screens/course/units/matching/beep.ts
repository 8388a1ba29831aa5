import beepFailure from '#/audio/homework/beep-failure.wav';
import beepSuccess from '#/audio/homework/beep-success.wav';
import { openSound } from '#/platform/player';
import type { OwnSound } from '#/platform/player/types';

/** Each has a player of its own, so an article is heard on. */
function load(source: OwnSound) {
  const player = openSound(source);
  return () => {
    player.seek(0);
    player.play();
  };
}

/** The tones for a right and for a wrong line. */
export const beep = { success: load(beepSuccess), failure: load(beepFailure) };

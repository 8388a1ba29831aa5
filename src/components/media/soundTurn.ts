import { keepAwake } from '#/platform/keepAwake';

let silence: (() => void) | undefined;
/** Who listens touches nothing, and a phone that locks itself falls silent. */
let sleep = () => {};

/** Who sounds now: two voices at once can't be understood. Short signal tones need no turn. */
export const soundTurn = {
  /** Ends what sounds. `stop` is called once, when the turn is over for whatever reason but `leave`. */
  take(stop: () => void) {
    if (stop === silence) return;
    soundTurn.end();
    silence = stop;
    sleep = keepAwake();
  },
  leave(stop: () => void) {
    if (stop !== silence) return;
    silence = undefined;
    sleep();
  },
  /** Silence, for instance because the screen has left. */
  end() {
    const stop = silence;
    silence = undefined;
    sleep();
    stop?.();
  },
};

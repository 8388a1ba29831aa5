import { hostState } from '#/common/hostState';
import { buildFilePathInUnits } from '#/common/utils/files';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { openSound } from '#/platform/player';
import type { Player } from '#/platform/player/types';
import { textsOf } from '#/translations/textsOf';
import { soundTurn } from './soundTurn';

const t = textsOf('screens.course.unit');

type Options = {
  /** 1 is as recorded. */
  rate?: number;
  /** Each recording begins to sound. Its time in seconds, at the given rate. */
  onStart?: (time: number) => void;
  /** One of several has come to its end; these follow. */
  onNext?: (rest: readonly string[]) => void;
  /** The last recording has come to its end. */
  onEnd?: () => void;
  /**
   * A recording can't be played. Those after it are not tried. Without this the learner is told, and `onEnd` follows:
   * nobody is kept waiting for what can't be heard.
   */
  onError?: () => void;
};

export type Playing = {
  path: string;
  /** How long it takes, in seconds; unknown while it loads. */
  time?: number;
};

/** A network that carries nothing brings neither a recording nor an error: what isn't there by then can't be played. */
const PATIENCE = 30_000;

const playing = hostState<Playing | null>(null);
let player: Player | undefined;
let patience: ReturnType<typeof setTimeout> | undefined;

const close = () => {
  clearTimeout(patience);
  player?.close();
  player = undefined;
  playing.set(null);
};

function tellFailure(goOn?: () => void) {
  ToastHelper.warning(t('noSound'));
  goOn?.();
}

/**
 * The player without controls, behind every button that lets something be heard. There is one for the whole app, and it
 * begins each recording anew. It falls silent when its screen has left, when a call comes, or when something else begins
 * to sound.
 */
export const sound = {
  /** A path of the service's data ("~/…"), an address, or several that follow each other. */
  play(paths: string | readonly string[], options: Options = {}) {
    sound.stop();
    const { rate = 1, onStart, onEnd, onError = () => tellFailure(onEnd) } = options;
    const [path, ...rest] = [paths].flat();
    if (!path) return onError();
    soundTurn.take(close);
    playing.set({ path });
    const fail = () => {
      sound.stop();
      onError();
    };
    patience = setTimeout(fail, PATIENCE);
    player = openSound(buildFilePathInUnits(path), {
      onLoad(duration) {
        clearTimeout(patience);
        playing.set({ path, time: duration / rate });
        onStart?.(duration / rate);
      },
      onEnd() {
        sound.stop();
        if (rest.length === 0) return onEnd?.();
        options.onNext?.(rest);
        sound.play(rest, options);
      },
      // Some tell no length, and play all the same.
      onProgress: () => clearTimeout(patience),
      onSilenced: sound.stop,
      onError: fail,
    });
    player.setRate(rate);
    player.play();
  },
  /** Nobody is told. */
  stop() {
    soundTurn.leave(close);
    close();
  },
  /** For what shows that it plays. */
  usePlaying: () => playing.use(),
};

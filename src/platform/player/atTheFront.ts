import { appLife } from '#/platform/appLife';
import { closingMicrophone } from './closingMicrophone';

/** The sound of a notice takes no longer. What has ended rests, too, and tells it by then. */
const SHORT_REST = 2000;

type Media = {
  /** Throws when the phone lets it play nothing: an iPhone doesn't while a call goes on. */
  run: (isRunning: boolean) => void;
  /** Whether it is paused, and doesn't only wait for the network. */
  isResting: () => boolean;
  onSilenced?: () => void;
};

/** Says when a player has to run: it was told to, and the app is at the front. */
export function atTheFront({ run, isResting, onSilenced }: Media) {
  let isWanted = false;
  let hasBegun = false;
  let silence: ReturnType<typeof setTimeout> | undefined;
  const mayRun = () => isWanted && appLife.state() === 'active';
  const follow = () => {
    clearTimeout(silence);
    hasBegun = false;
    if (!mayRun()) return run(false);
    const closing = closingMicrophone.underWay();
    if (closing) return void closing.then(() => isWanted && follow());
    try {
      run(true);
    } catch {
      isWanted = false;
      // Whoever has just pressed "Play" isn't ready to hear of it yet.
      silence = setTimeout(() => onSilenced?.());
    }
  };
  const stopListening = appLife.onChange(follow);
  const want = (wanted: boolean) => {
    isWanted = wanted;
    follow();
  };
  const checkSilence = () => {
    if (!isResting()) return;
    want(false);
    onSilenced?.();
  };
  return {
    play: () => want(true),
    pause: () => want(false),
    isWanted: () => isWanted,
    stopListening,
    /** To be told of each start and pause. The phone makes some of them itself, and later lets go on what nobody wants. */
    notice(isPlaying: boolean) {
      clearTimeout(silence);
      if (isPlaying && !mayRun()) run(false);
      else if (isPlaying) hasBegun = true;
      else if (hasBegun) silence = setTimeout(checkSilence, SHORT_REST);
    },
  };
}

import { TICK } from '#/common/utils/waiting';
import { MOST_TRIES } from './failures';

const LONGEST = 5 * 60_000;

/** How often in a row recordings have been put off. */
let putOffs = 0;
let isOn = false;
let isForAll = false;

/**
 * A speech service may put recordings off for hours, and each try sends a whole one. From the fourth in a row on it is
 * left alone for ever longer, and by each phone of a class for another while. What is soon given up doesn't wait
 * for that: who opens the app for minutes would never be rid of it. Unless it is put off, too, as the school is away.
 */
export const speechRest = {
  isOn: (isSoonGivenUp = false) => isOn && (isForAll || !isSoonGivenUp),
  note(isPutOff: boolean, isSoonGivenUp = false) {
    putOffs = isPutOff ? putOffs + 1 : 0;
    isForAll = isPutOff && isSoonGivenUp;
    if (putOffs < MOST_TRIES) return;
    isOn = true;
    const end = () => {
      isOn = false;
    };
    setTimeout(end, Math.random() * Math.min(TICK * 2 ** (putOffs - MOST_TRIES + 1), LONGEST));
  },
};

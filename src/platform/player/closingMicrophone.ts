import { rest } from '#/common/utils/waiting';

const LONGEST = 1000;

let closing: Promise<void> | undefined;

/** An iPhone ends whatever sounds when it closes its microphone. What is to begin meanwhile waits for that. */
export const closingMicrophone = {
  underWay: () => closing,
  note(work: Promise<unknown>) {
    const over = () => {
      closing = undefined;
    };
    closing = Promise.race([work, rest(LONGEST)]).then(over, over);
  },
};

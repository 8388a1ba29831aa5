/** What a form knows of the code that it has asked for. */
export type CodeState = {
  /** No other code can be asked for yet. */
  countDownStarted: boolean;
  showSuccessfulMsg: boolean;
};

export const noCode = { countDownStarted: false, showSuccessfulMsg: false };

export const startCountDown = () => ({ countDownStarted: true });
export const closeCountDown = () => noCode;

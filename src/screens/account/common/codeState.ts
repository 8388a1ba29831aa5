import type { StepState } from '#/store/AsyncActionReducers';

/** What a form knows of the code that it has asked for. */
export type CodeState = StepState & {
  /** No other code can be asked for yet. */
  countDownStarted: boolean;
  showSuccessfulMsg: boolean;
};

export const noCode = { countDownStarted: false, showSuccessfulMsg: false };

export const startCountDown = <S extends CodeState>(state: S): S => ({ ...state, countDownStarted: true });
export const closeCountDown = <S extends CodeState>(state: S): S => ({ ...state, ...noCode });

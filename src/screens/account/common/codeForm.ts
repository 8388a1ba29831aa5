import type { StepState } from '#/store/AsyncActionReducers';

/** What a form knows of the code that it has asked for. */
export type CodeState = StepState & {
  /** No other code can be asked for yet. */
  countDownStarted: boolean;
  showSuccessfulMsg: boolean;
};

export const noCode = { countDownStarted: false, showSuccessfulMsg: false };

export const startCountDown = <S extends CodeState>(state: S): S => ({ ...state, countDownStarted: true });

/** What the reducers and actions of the forms with a code have in common. `fill` takes over what was typed. */
export const codeForm = <S extends CodeState, Data>(key: string, fill: (state: S, newData: Data) => S) => {
  const CLOSE_COUNT_DOWN = `${key}.closeCountDown`;
  const CHANGE_SETTINGS = `${key}.changeSettings`;
  return {
    handlers: {
      [CLOSE_COUNT_DOWN]: (state: S): S => ({ ...state, ...noCode }),
      [CHANGE_SETTINGS]: (state: S, { newData }: { newData: Data }) => fill(state, newData),
    },
    actions: {
      closeCountDown: () => ({ type: CLOSE_COUNT_DOWN }),
      changeSettings: (newData: Data) => ({ type: CHANGE_SETTINGS, newData }),
    },
  };
};

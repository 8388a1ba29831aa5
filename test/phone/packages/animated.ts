import { Animated as browser } from 'react-native-web';

/** The phone moves a value by itself, and writes the end into the app's only after it has told that it is there. */
const timing: typeof browser.timing = (value, config) => {
  const movement = browser.timing(value, config);
  const inner = value as { _updateValue?: (end: unknown, isShown: boolean) => void };
  return {
    ...movement,
    start: (tell) =>
      movement.start((result) => {
        tell?.(result);
        if (result.finished) inner._updateValue?.(config.toValue, true);
      }),
  };
};

export const Animated = { ...browser, timing };

import { keepAwake } from '#/platform/keepAwake';

const REMINDER = 20_000;
let timer: ReturnType<typeof setInterval> | undefined;

/** Whoever only listens touches nothing. The system forgets such a wish now and then, so it is told again. */
export const KeepScreenOn = (isOn: boolean) => {
  keepAwake(isOn);
  clearInterval(timer);
  timer = isOn ? setInterval(keepAwake, REMINDER, true) : undefined;
};

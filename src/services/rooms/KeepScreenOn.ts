import { keepAwake } from '#/platform/keepAwake';

let sleep = () => {};

/** Whoever only listens touches nothing. */
export const KeepScreenOn = (isOn: boolean) => {
  sleep();
  sleep = isOn ? keepAwake() : () => {};
};

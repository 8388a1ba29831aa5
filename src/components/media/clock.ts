/** Minutes and seconds: 62:05. */
export const clock = (time: number) =>
  [time / 60, time % 60].map((part) => String(Math.trunc(part)).padStart(2, '0')).join(':');

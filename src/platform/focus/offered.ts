/** In a browser: the words that are offered for what somebody types. */
export const OFFERED = '[data-offered]';
export const isOffered = (target: EventTarget | null) =>
  target instanceof Element && target.closest(OFFERED) !== null;

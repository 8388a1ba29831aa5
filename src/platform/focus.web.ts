import type { Focus } from './focus.types';

let before: Element | null = null;

export const focus = {
  setCovered: (view, isCovered) => {
    const element = view as unknown as HTMLElement | null;
    if (!element || Boolean(element.inert) === isCovered) return;
    if (isCovered) before = document.activeElement;
    element.inert = isCovered;
    if (!isCovered && before instanceof HTMLElement) before.focus({ preventScroll: true });
  },
} satisfies Focus;

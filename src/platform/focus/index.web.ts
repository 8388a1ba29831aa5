import type { ViewProps } from 'react-native';

import type { Focus } from './types';

let before: Element | null = null;

const give = (element: Element | null) => {
  if (element instanceof HTMLElement) element.focus({ preventScroll: true });
};

export const focus = {
  setCovered: (view, isCovered) => {
    const element = view as unknown as HTMLElement | null;
    if (!element || Boolean(element.inert) === isCovered) return;
    if (isCovered) before = document.activeElement;
    element.inert = isCovered;
    if (!isCovered) give(before);
  },
  enter: (view) => {
    const dialog = view as unknown as HTMLElement | null;
    const outside = document.activeElement;
    // A field that takes the focus by itself keeps it.
    if (!dialog || dialog.contains(outside)) return () => {};
    give(dialog);
    return () => {
      // Only a dialog below this one still waits for it; the screens get theirs back when they are uncovered.
      if (dialog.contains(document.activeElement) && outside !== document.body) give(outside);
    };
  },
  untouched: { onMouseDown: (event: MouseEvent) => event.preventDefault() } as ViewProps,
} satisfies Focus;

import type { ViewProps } from 'react-native';

import type { Focus } from './types';

/** Who came by the keys of a keyboard sees a frame around what has the focus, and sees it again when it comes back. */
const current = () => {
  const element = document.activeElement;
  return { element, focusVisible: element?.matches(':focus-visible') };
};
let before = current();

const give = ({ element, ...frame }: ReturnType<typeof current>) => {
  if (element instanceof HTMLElement) element.focus({ preventScroll: true, ...frame });
};

export const focus = {
  setCovered: (view, isCovered) => {
    const element = view as unknown as HTMLElement | null;
    if (!element || Boolean(element.inert) === isCovered) return;
    if (isCovered) before = current();
    element.inert = isCovered;
    if (!isCovered) give(before);
  },
  enter: (view) => {
    const dialog = view as unknown as HTMLElement | null;
    const outside = current();
    // A field that takes the focus by itself keeps it.
    if (!dialog || dialog.contains(outside.element)) return () => {};
    dialog.focus({ preventScroll: true });
    return () => {
      // Only a dialog below this one still waits for it; the screens get theirs back when they are uncovered.
      if (dialog.contains(document.activeElement) && outside.element !== document.body) give(outside);
    };
  },
  untouched: { onMouseDown: (event: MouseEvent) => event.preventDefault() } as ViewProps,
} satisfies Focus;

import type { ViewProps } from 'react-native';

import type { Focus } from './types';

/** Who came by the keys of a keyboard sees a frame around what has the focus, and sees it again when it comes back. */
const current = () => {
  const element = document.activeElement;
  return { element, focusVisible: element?.matches(':focus-visible') };
};
type Place = ReturnType<typeof current>;

/** Where the focus was in what is covered now. */
const places = new WeakMap<HTMLElement, Place>();

const give = ({ element, ...frame }: Place) => {
  if (element instanceof HTMLElement) element.focus({ preventScroll: true, ...frame });
};

export const focus = {
  setCovered: (view, isCovered) => {
    const element = view as unknown as HTMLElement | null;
    if (!element || element.hasAttribute('inert') === isCovered) return;
    // Below a dialog no screen has the focus: the dialog leads it back to where it belongs by then.
    const around = element.parentElement?.closest<HTMLElement>('[inert]');
    if (isCovered) {
      const place = around ? places.get(around) : current();
      if (place && element.contains(place.element)) places.set(element, place);
      else places.delete(element);
    }
    element.toggleAttribute('inert', isCovered);
    const place = places.get(element);
    if (isCovered || !place) return;
    if (around) places.set(around, place);
    else give(place);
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

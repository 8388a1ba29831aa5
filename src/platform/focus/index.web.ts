import type { ViewProps } from 'react-native';

import { isOffered, OFFERED } from './offered';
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

/** A key that is held a little longer does nothing more where the focus has come meanwhile: it would open again what it closed. */
let pressed: EventTarget | null;
document.addEventListener(
  'keydown',
  (event) => {
    if (!event.repeat) pressed = event.target;
    else if (event.key === 'Enter' && event.target !== pressed) event.preventDefault();
  },
  true,
);

/** Whoever looks for a place in a recording comes back to what he writes. */
const isSlider = (target: EventTarget | null) =>
  target instanceof HTMLInputElement && target.type === 'range';

/** The field for which words are offered while the focus is among them. */
let field: HTMLInputElement | undefined;

function moveAmongOffered(event: KeyboardEvent) {
  const list = event.currentTarget as HTMLElement;
  const words = [...list.querySelectorAll<HTMLElement>('[role=button]')];
  const step = { ArrowLeft: -1, ArrowRight: 1 }[event.key];
  if (step) words[words.indexOf(event.target as HTMLElement) + step]?.focus();
  if (event.key === 'Tab') {
    field?.focus();
    // From there the browser itself goes on to the next. Behind the last field that would be these words again.
    list.inert = !event.shiftKey;
    field?.addEventListener('blur', () => list.removeAttribute('inert'), { once: true });
  }
  if (step || (event.key === 'Tab' && event.shiftKey)) event.preventDefault();
}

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
  offered: { dataSet: { offered: '' }, onKeyDown: moveAmongOffered } as ViewProps,
  enterOffered: (event) => {
    const { key, shiftKey } = event.nativeEvent as unknown as KeyboardEvent;
    const first = document.querySelector<HTMLElement>(`${OFFERED} [role=button]`);
    if (key !== 'Tab' || shiftKey || !first) return;
    event.preventDefault();
    first.focus();
  },
  startAtEnd: (event) => {
    const field = event.target as unknown as HTMLTextAreaElement;
    // A pointer that has led here puts the caret in its own place afterwards.
    if (field.type === 'textarea' && field.selectionEnd === 0)
      field.setSelectionRange(field.value.length, field.value.length);
  },
  onceLeft: (event, leave) => {
    const left = event.target as unknown as HTMLInputElement;
    const follow = ({ relatedTarget }: Pick<FocusEvent, 'relatedTarget'>) => {
      // Whoever only looks into another window or tab has the focus where it was when he comes back.
      const next = relatedTarget ?? document.activeElement;
      if (isOffered(next) || isSlider(next)) {
        field = left;
        document.addEventListener('focusout', follow, { once: true });
      } else if (next !== left) leave();
    };
    follow(event.nativeEvent as unknown as FocusEvent);
  },
} satisfies Focus;

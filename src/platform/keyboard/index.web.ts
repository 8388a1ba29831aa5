import { isOffered } from '#/platform/focus/offered';
import type { Keyboard } from './types';

/** The words that are offered for a text belong to its keyboard. */
const takesText = (target: EventTarget | null) =>
  isOffered(target) ||
  target instanceof HTMLTextAreaElement ||
  (target instanceof HTMLInputElement &&
    !['button', 'checkbox', 'file', 'radio', 'range', 'submit'].includes(target.type));

/** A mouse takes the focus away when it goes down. What it aims at must not move before it comes up again. */
const CLICK = 300;

/** Follows the focus; from one text input to the next the keyboard stays as it is. */
const follow = (type: 'focusin' | 'focusout', listener: () => void) => {
  const handle = ({ target, relatedTarget }: FocusEvent) => {
    if (takesText(target) && !takesText(relatedTarget)) listener();
  };
  document.addEventListener(type, handle);
  return () => document.removeEventListener(type, handle);
};

const frame = {
  get top() {
    return window.innerHeight;
  },
  height: 0,
};

export const keyboard = {
  onShow: (listener) => follow('focusin', () => listener(frame)),
  onMove: (_listener) => () => {},
  onHide: (listener) => {
    let wait: ReturnType<typeof setTimeout> | undefined;
    const stop = follow('focusout', () => {
      clearTimeout(wait);
      wait = setTimeout(() => takesText(document.activeElement) || listener(), CLICK);
    });
    return () => {
      stop();
      clearTimeout(wait);
    };
  },
  dismiss: () => {
    if (takesText(document.activeElement)) (document.activeElement as HTMLElement).blur();
  },
  isComposing: ({ nativeEvent }) => {
    const { isComposing = false, data } = nativeEvent as Partial<Pick<InputEvent, 'isComposing' | 'data'>>;
    return isComposing && !(/Android/.test(navigator.userAgent) && /^[ -~ü]*$/i.test(data ?? ''));
  },
} satisfies Keyboard;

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
    const { height, scale } = window.visualViewport ?? { height: window.innerHeight, scale: 1 };
    return Math.round(height * scale);
  },
  height: 0,
};

/** An iPhone's keyboard comes a moment after the focus, and lies over the page. */
const followCover = (listener: () => void) => {
  const handle = () => {
    const isOver = frame.top < document.documentElement.clientHeight;
    if (isOver && takesText(document.activeElement)) listener();
  };
  window.visualViewport?.addEventListener('resize', handle);
  return () => window.visualViewport?.removeEventListener('resize', handle);
};

export const keyboard = {
  onShow: (listener) => {
    const show = () => listener(frame);
    const stops = [follow('focusin', show), followCover(show)];
    return () => {
      for (const stop of stops) stop();
    };
  },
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

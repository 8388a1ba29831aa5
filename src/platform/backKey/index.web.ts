import type { BackKey } from './types';

const listeners: (() => boolean)[] = [];
const press = () => listeners.toReversed().some((listener) => listener());

/** A Chinese keyboard has taken the key, and this code alone says so. Text inputs keep `keydown` from the window. */
let isTaken = false;
document.addEventListener(
  'keydown',
  ({ keyCode }) => {
    isTaken = keyCode === 229;
  },
  true,
);

const onKey = (event: KeyboardEvent) => {
  if (event.key === 'Escape' && !isTaken) press();
};

/**
 * The browser's own "back" would leave the page, and with it all that isn't stored. So we lay places into its history
 * that it uses up, one a press. They are laid whenever somebody does something: browsers pass over those that a page
 * lays by itself.
 */
const PLACES = 5;
const readPlace = (): number => history.state?.place ?? 0;
let place = 0;
let address = '';

function layPlaces() {
  while (place < PLACES) history.pushState({ place: ++place }, '');
  address = location.href;
}

/** What is typed but not sent is lost with the page. */
const isTyping = () => document.querySelector('[placeholder]:not(:placeholder-shown)') !== null;

function onMove() {
  const before = place;
  place = readPlace();
  if (place >= before || location.href !== address) return;
  if (press()) {
    // Firefox passes over all that one touch has laid.
    if (place === 0) layPlaces();
  } else if (!isTyping()) history.go(-place - 1);
}

const events = { keyup: onKey, pointerup: layPlaces, keydown: layPlaces, popstate: onMove };

function listen() {
  place = readPlace();
  address = location.href;
  for (const [name, listener] of Object.entries(events))
    window.addEventListener(name, listener as EventListener);
}

function stopListening() {
  for (const [name, listener] of Object.entries(events))
    window.removeEventListener(name, listener as EventListener);
}

export const backKey = {
  onPress: (listener) => {
    if (listeners.length === 0) listen();
    listeners.push(listener);
    return () => {
      const index = listeners.lastIndexOf(listener);
      if (index >= 0) listeners.splice(index, 1);
      if (listeners.length === 0) stopListening();
    };
  },
} satisfies BackKey;

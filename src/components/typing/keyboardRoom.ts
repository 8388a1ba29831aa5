import { createContext } from 'react';
import { Animated } from 'react-native';

import { hostState } from '#/common/hostState';
import { moveTo } from '#/common/motion';
import type { KeyboardFrame } from '#/platform/keyboard/types';
import { phoneColumn } from '#/platform/phoneColumn';
import { initialInsets } from '#/platform/safeArea';
import { system } from '#/platform/system';

/** What stands somewhere in the window, once it is drawn. */
export type Placed = {
  getBoundingClientRect(): Pick<DOMRect, 'top' | 'bottom' | 'width'> | undefined;
};

/** What can bring a covered field up: the scroll view around it, else the whole app. */
export type Lift = {
  /** Moves its content up by `distance`, maybe 0. What lies below `line` in the window is covered, and can be scrolled to. */
  raise(distance: number, line: number): void;
  /** Nothing is covered any more. */
  lower(): void;
  /** Moves its content up, as far as it goes. */
  scrollBy?(distance: number): void;
  /**
   * Brings views in it into what is free of it, once all rests, and keeps them there until somebody moves it. Each matters
   * more than the one before.
   */
  show?(...views: (Placed | null | undefined)[]): void;
  /** The same for any one of them: the first, where none is in view. */
  showOneOf?(...views: (Placed | null | undefined)[]): void;
  /** Whether somebody has moved it himself since then. */
  isMoved?(): boolean;
  /** How far down its content a view stands. */
  placeOf?(view: Placed): number | undefined;
  /** How much more room than usual it keeps below a field. */
  extra?: number;
};

export type Measurable = Placed & {
  measureInWindow(callback: (x: number, y: number, width: number, height: number) => void): void;
};
type Field = { view: Measurable; lift: Lift };

/** How long a keyboard that has come up waits for what may still move. */
const ARRIVAL = 300;
const STILL = 101;
const LAYOUT = 100;
/** The longest that a scroll view takes to bring a field up. */
const RISE = 1000;
/** So long a title or an article above a page may take to make room for the sheet. */
const YIELD = 450;

/** How far the app itself has moved. */
export const appShift = new Animated.Value(0);
let shift = 0;
const app: Lift = {
  raise: (distance) => {
    shift = Math.max(0, shift + distance);
    moveTo(appShift, -shift).start();
  },
  lower: () => app.raise(-shift, 0),
};
export const LiftContext = createContext(app);
/** Whether what stands above folds for the keyboard, and takes the page along. */
export const IsBelowFold = createContext(false);

/** The height of the app's own bar upon the keyboard, 0 without one. */
const bar = hostState(0);
/** `foot` is the height of the way on, while there is one. */
const settings = { liftsApp: false, scrolls: true, offset: 0, foot: 0 };

let keyboard: KeyboardFrame | null = null;
/** How high the sheet is in which one writes. */
let sheet = 0;
let field: Field | null = null;
/** Where the field stands on its page. */
let line: number | undefined;
const raised = new Set<Lift>();
/** What has opened below the bar, and how far the field went up for it. */
let more = 0;
let raisedForMore = 0;
let isDue = false;
let lastRaise = 0;
let timer: ReturnType<typeof setTimeout> | undefined;

/** How far down the window is free. */
const top = () => keyboard?.top ?? phoneColumn.size().height;

/** How far down the window is free of all that stands at its lower edge. */
function end() {
  const edge = keyboard?.top ?? phoneColumn.size().height - initialInsets.bottom;
  // A phone's keyboard covers the way on, and so does the sheet.
  const foot = keyboard && !system.isBrowser ? 0 : settings.foot;
  return edge - Math.max(sheet, bar.get() + more + foot);
}

function bringUp() {
  const { lift, view } = field ?? {};
  if (!lift || !view || !keyboard || !(lift === app ? settings.liftsApp : settings.scrolls)) return;
  const line = end() - (lift.extra ?? 0);
  view.measureInWindow((_x, y, _width, height) => {
    const distance = Math.max(0, Math.trunc(y + height - line) + settings.offset);
    raised.add(lift);
    // Also when the field isn't covered: the ones below it may be.
    lift.raise(distance, line);
    if (distance === 0) return;
    lastRaise = Date.now();
    // The rest was for the keyboard and its bar, which stay.
    raisedForMore = Math.min(more, raisedForMore + distance);
  });
}

function bringUpAfter(wait: number) {
  isDue = true;
  clearTimeout(timer);
  timer = setTimeout(() => {
    isDue = false;
    timer = setTimeout(bringUp, LAYOUT);
  }, wait);
}

const findLine = () => field?.lift.placeOf?.(field.view);

function lower() {
  for (const lift of raised) lift.lower();
  raised.clear();
}

/** More or less of the window has become free. */
const changes = hostState({});
let lastChange = 0;
const tell = () => {
  lastChange = Date.now();
  changes.set({});
};

/** Keeps the field in which one types above the keyboard and the app's bar upon it. */
export const keyboardRoom = {
  bar,
  settings,
  top,
  end,
  onChange: changes.subscribe,
  isOpen: () => keyboard !== null,
  /** The sheet is open without its keyboard, which may be on the way. */
  isComing: () => sheet > 0 && !keyboard,
  /** What stands above a page may still make room for the sheet and its keyboard. */
  isYielding: () => sheet > 0 && Date.now() - lastChange < YIELD,
  /** Moves the content of a lift. Where something covers its end, it can go further until that has gone. */
  move(lift: Lift, distance: number) {
    if (keyboard || sheet) raised.add(lift);
    lift.raise(distance, keyboard || sheet ? end() : Number.POSITIVE_INFINITY);
  },
  /** Somebody types in this field now, or in none that has to be followed. */
  follow(next: Field | null) {
    field = next;
    line = findLine();
    if (next && keyboard) bringUpAfter(ARRIVAL);
  },
  /**
   * A field grows with what is typed in it. One that comes into another line by that comes up again. Who has scrolled it
   * away to read can type on in its line.
   */
  grown() {
    const before = line;
    line = findLine();
    // Phones measure a page that has been scrolled with rounding errors.
    const isMoved = Math.abs((line ?? 0) - (before ?? 0)) > 1;
    if (isMoved && field && keyboard && settings.scrolls) field.lift.show?.(field.view);
  },
  /** The height of the sheet in which one writes, 0 without one. */
  setSheet(height: number) {
    if (height === sheet) return;
    sheet = height;
    if (!sheet && !keyboard) lower();
    tell();
  },
  keyboardShown(frame: KeyboardFrame) {
    keyboard = frame;
    bringUpAfter(ARRIVAL);
    tell();
  },
  keyboardHidden() {
    keyboard = null;
    isDue = false;
    clearTimeout(timer);
    bar.set(0);
    more = 0;
    raisedForMore = 0;
    lower();
    tell();
  },
  /**
   * The content of a scroll view moves: a field in it has to wait until it rests. One that was already coming up is
   * looked at again then, as it may have been measured on the way.
   */
  scrolled(lift: Lift) {
    if ((isDue || Date.now() - lastRaise < RISE) && field?.lift === lift) bringUpAfter(STILL);
  },
  /** Keeps this much more free than the bar takes; 0 takes that back. */
  keepFree(height: number) {
    more = height;
    tell();
    if (!field || !keyboard) return;
    if (height) {
      bringUp();
      // An article above the page that folds for it moves that, too.
      return field.lift.show?.(field.view);
    }
    field.lift.raise(-raisedForMore, keyboard.top - bar.get());
    raisedForMore = 0;
  },
};

import { useCallback, useSyncExternalStore } from 'react';

import { Logger } from '#/common/Logger';
import { late } from '#/common/late';
import { AppSizes } from '#/common/theme';
import { keyboardRoom, type Lift, type Measurable } from './keyboardRoom';
import { type Candidate, PinyinReader, typedAtEnd } from './PinyinReader';

/** The text field in which somebody types. */
export type FocusInput = {
  view: Measurable & { focus(): void; blur(): void };
  lift: Lift;
  /** Passwords, numbers and addresses take no Chinese. */
  takesPinyin: boolean;
  /** Its candidates are shown beside it, not in the bar that all fields share. */
  customIMECandidates: boolean;
  /** Replaces its text as if somebody had typed. */
  write(text: string, caret: number): void;
};

/** Latin letters, or pinyin that becomes Chinese. */
export type InputMode = 0 | 1;

type Events = {
  focusChanged: [input: FocusInput | null];
  inputCanIME: [can: boolean];
  customIMECandidates: [custom: boolean];
  enableIME: [isOn: boolean];
  enableRadical: [isOn: boolean];
  showRadical: [isOpen: boolean];
  inputMode: [mode: InputMode];
  inputChars: [letters: string, candidates: string[]];
};
type Handler<Event extends keyof Events> = (...values: Events[Event]) => void;

const handlers: { [Event in keyof Events]: Set<Handler<Event>> } = {
  focusChanged: new Set(),
  inputCanIME: new Set(),
  customIMECandidates: new Set(),
  enableIME: new Set(),
  enableRadical: new Set(),
  showRadical: new Set(),
  inputMode: new Set(),
  inputChars: new Set(),
};

function emit<Event extends keyof Events>(event: Event, ...values: Events[Event]) {
  for (const handler of [...handlers[event]]) handler(...values);
}

const BAR = AppSizes.touch;
/** How high and, in a column, how wide a radical is. */
export const RADICAL = 40;
const RADICAL_LINES = 4;
/** What the header of a screen and a field below it need. */
const ABOVE = 170;
/** How long another keyboard may take to come. */
const CHANGE = 500;

let isEnabled = false;
let hasRadicals = false;
let isRadicalOpen = false;
let mode: InputMode = 1;

let input: FocusInput | null = null;
let focusedAt = 0;
let leaving: ReturnType<typeof setTimeout> | undefined;
let canIME = false;
let isCustom = false;

/** What stands in the field, and where one types in it. */
let text = '';
let caret = 0;
/** How much of the text before the caret is selected. */
let selected = 0;
/** The phone's own Chinese keyboard is at work on it. */
let isComposing = false;
/** The letters and marks before the caret, and what they may mean. */
let letters = '';
let found: Candidate[] = [];
let candidates: string[] = [];

/** The dictionary comes after the start, or when somebody types. */
const reader = late(async () => new PinyinReader((await import('./dictionary.json')).default));

const typedLetters = () =>
  canIME && mode === 1 && !isComposing && !selected ? typedAtEnd(text.slice(0, caret)) : '';

async function findCandidates() {
  const typed = typedLetters();
  // The bar shows that they are still to come, or no longer.
  if (!reader.here) emit('inputChars', letters, candidates);
  if (typed === letters) return;
  try {
    const next = typed ? (await reader.fetch()).find(typed, text.slice(0, caret - typed.length)) : [];
    if (typed !== typedLetters()) return;
    letters = typed;
    found = next;
    candidates = found.map((candidate) => candidate.text);
    emit('inputChars', letters, candidates);
  } catch (error) {
    Logger.log(error);
  }
}

/** After a change of the field or of the switch. */
function refresh() {
  const can = isEnabled && (input?.takesPinyin ?? false);
  const custom = input?.customIMECandidates ?? false;
  // Once the field is left, the bar's room stays until the keyboard has gone.
  if (input) keyboardRoom.bar.set(can && !custom ? BAR : 0);
  if (can !== canIME) {
    canIME = can;
    emit('inputCanIME', can);
  }
  if (custom !== isCustom) {
    isCustom = custom;
    emit('customIMECandidates', custom);
  }
  findCandidates();
}

/** Replaces what stands between two places of the field's text. */
function replace(start: number, end: number, by: string) {
  if (!input) return;
  const rest = text.slice(end);
  caret += by.length - (end - start);
  selected = 0;
  text = text.slice(0, start) + by + rest;
  input.write(text, caret);
  findCandidates();
}

/** Where a text has changed last: there somebody types. */
function endOfChange(before: string, after: string) {
  let start = 0;
  while (start < before.length && before[start] === after[start]) start += 1;
  let end = after.length;
  for (let i = before.length; i > start && end > start && before[i - 1] === after[end - 1]; i--) end -= 1;
  return end;
}

/**
 * The app's own input method. Whoever types pinyin into a text field finds the Chinese for it in a bar upon the
 * keyboard. It is on while exercises are worked on.
 */
export const PYIMEManager = {
  isIMEEnabled: () => isEnabled,
  enableIME(isOn: boolean) {
    isEnabled = isOn;
    emit('enableIME', isOn);
    refresh();
  },
  /** Whether the method is on and the field in which one types takes Chinese. */
  inputCanIME: () => canIME,
  customIMECandidates: () => isCustom,
  currentFocusInput: () => input,

  inputMode: () => mode,
  setInputMode(next: InputMode) {
    mode = next;
    emit('inputMode', next);
    findCandidates();
  },
  /** Whoever has typed before the dictionary has come finds his candidates then. */
  async fetchDictionary() {
    await reader.fetch();
    await findCandidates();
  },
  awaitsDictionary: () => !reader.here && typedLetters() !== '',
  inputChars: () => letters,
  candidates: () => candidates,
  /** Whether the letters before the caret may still become Chinese. */
  isOffering: (): boolean => candidates.length > 0 || PYIMEManager.awaitsDictionary(),
  /** Of the typed letters, those that the candidate doesn't stand for stay. */
  pickCandidate(typed: string, picked: string) {
    const candidate = found.find((one) => one.text === picked);
    if (!candidate || typed !== typedLetters()) return;
    const start = caret - typed.length + candidate.start;
    replace(start, start + candidate.length, picked);
    // Who picks with keys has left it for the candidates.
    input?.view.focus();
  },

  isRadicalEnabled: () => hasRadicals,
  enableRadical(isOn: boolean) {
    hasRadicals = isOn;
    emit('enableRadical', isOn);
  },
  showRadical: () => isRadicalOpen,
  setShowRadical(isOpen: boolean) {
    isRadicalOpen = isOpen;
    emit('showRadical', isOpen);
  },
  pickRadical: (radical: string) => replace(caret - selected, caret, radical),

  editBarHeight: () => BAR,
  /** On a small phone fewer lines are seen at once: the field stays in view. */
  radicalViewHeight() {
    const lines = Math.floor((keyboardRoom.top() - BAR - ABOVE) / RADICAL);
    return RADICAL * Math.min(Math.max(lines, 1), RADICAL_LINES);
  },

  scrollOffset: () => keyboardRoom.settings.offset,
  setScrollOffset(offset: number) {
    keyboardRoom.settings.offset = offset;
  },
  /** Keeps this much more free below the field. */
  scrollFocusInput: keyboardRoom.keepFree,
  /** Whether the whole app moves up for a field that no scroll view can bring up. */
  setIQKeyboardManagerEnabled(isOn: boolean) {
    keyboardRoom.settings.liftsApp = isOn;
  },
  setKeyboardAwareScrollViewDisabled(isOff: boolean) {
    keyboardRoom.settings.scrolls = !isOff;
  },

  addListener<Event extends keyof Events>(event: Event, handler: Handler<Event>) {
    handlers[event].add(handler);
  },
  removeListener<Event extends keyof Events>(event: Event, handler: Handler<Event>) {
    handlers[event].delete(handler);
  },

  /** For the app's text input: it has the focus, with this text. */
  focus(next: FocusInput, itsText: string) {
    input = next;
    focusedAt = Date.now();
    text = itsText;
    caret = itsText.length;
    selected = 0;
    isComposing = false;
    keyboardRoom.follow(next.customIMECandidates ? null : next);
    emit('focusChanged', next);
    refresh();
  },
  type(next: string, byOtherMethod: boolean) {
    isComposing = byOtherMethod;
    if (next === text) return;
    caret = endOfChange(text, next);
    selected = 0;
    text = next;
    findCandidates();
  },
  select(start: number, end: number) {
    caret = end;
    selected = end - start;
    findCandidates();
  },
  blur(left: FocusInput) {
    if (left !== input) return;
    input = null;
    keyboardRoom.follow(null);
    emit('focusChanged', null);
    refresh();
  },
  /** The room for the bar went with the keyboard that was there before. */
  keyboardShown: refresh,
  /** Android's back key takes the keyboard away and leaves the focus. Who changes to another one has none for a moment. */
  keyboardHidden() {
    if (Date.now() - focusedAt <= 300) return;
    const left = input;
    clearTimeout(leaving);
    leaving = setTimeout(() => {
      if (left === input && !keyboardRoom.isOpen()) left?.view.blur();
    }, CHANGE);
  },
};

/** The answer of a query, kept current by the event that tells of it. */
export const useIME = <Answer>(event: keyof Events, query: () => Answer) =>
  useSyncExternalStore(
    useCallback(
      (tell) => {
        PYIMEManager.addListener(event, tell);
        return () => PYIMEManager.removeListener(event, tell);
      },
      [event],
    ),
    query,
  );

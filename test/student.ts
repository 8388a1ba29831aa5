import { fireEvent } from '@testing-library/react';

import { drawOnPage } from './drawOnPage';
import { say } from './strokePage';

type Word = { chars: string[] };
type Sentence = { words: Word[] };
/** What an exercise shows, as far as a student needs it who wants to be right. */
type Content = { sentence?: Sentence; targetSentence?: Sentence; sentences?: Sentence[]; words?: Word[] };

/** Whatever phrases an exercise asks for, they are in it. */
const TEXT =
  '你好！我很好，也喜欢和你一起在北京学中文。星期六、星期天学习，喜欢喝茶和水。因为有意思，所以先学习，然后喝茶。';

/** So many words of a large bank say as much as all of them. */
const MOST_PLACES = 12;

const PRESSED = 'button, [role=button], [role=radio], [role=checkbox]';
const FIELDS = 'input:not([type=range]), textarea';
/** What helps with an exercise or leads away from it, but is no answer. */
const NO_ANSWER =
  /^(Back|Pinyin|Translation|Answer|X|Cancel|Reset|My recording|Play|Play .*|Stop|Back 15.*|Forward 15.*|Speed .*|More at .*|Collapse|Expand|Controls|Level .*|Pause|Rerecord|.* \/ \d+|Submit|Record|Gap)$/;

// A test may let the time of the app run faster, not that of its student.
const { setTimeout: wait } = globalThis;
export const pause = (milliseconds = 0) => new Promise((done) => wait(done, milliseconds));

/** Each open screen follows the one that it covers. The tabs lie below all of them. */
export function screenOnTop(): Element {
  let covered: Element | null | undefined = [...document.querySelectorAll('[role=tablist]')].at(-1);
  while (covered && !covered.nextElementSibling) covered = covered.parentElement;
  return covered?.parentElement?.lastElementChild ?? document.body;
}

const isOpen = (element: Element) =>
  !element.matches('[aria-disabled=true], :disabled') && !element.closest('[aria-hidden=true]');

/** What can be used now: in the dialog on top, if there is one. */
function find(kind: string): HTMLElement[] {
  const dialog = [...document.querySelectorAll('[role=dialog]')].filter(isOpen).at(-1);
  return [...(dialog ?? screenOnTop()).querySelectorAll<HTMLElement>(kind)].filter(isOpen);
}

/** Icons are no part of a name. */
const nameOf = (element: Element) =>
  (element.getAttribute('aria-label') ?? element.textContent ?? '').replace(/\p{Co}/gu, '').trim();

export const findButtons = (name: RegExp) => find(PRESSED).filter((button) => name.test(nameOf(button)));

export const isBusy = () => screenOnTop().querySelector('[role=progressbar], [aria-busy=true]') !== null;
/** Leads to the next exercise. */
export const findWayOn = () => findButtons(/^(Continue|Next)$/)[0];

export async function press(element: Element) {
  fireEvent.click(element);
  await pause();
}

/** Without the pinyin above it. */
const plain = (text: string) => text.replace(/[\p{Script=Latin}\p{M}\s]/gu, '') || text;
/** A word of a text: a press looks it up. */
const isLookedUp = (button: Element) => /^\p{Script=Han}+$/u.test(button.getAttribute('aria-label') ?? '');

/** Part of an answer, or a place for one. */
const isMoved = (button: Element) => !isLookedUp(button) && !NO_ANSWER.test(nameOf(button));

/** The sentence that is to be put together; of a dialogue the replies. */
const wordsOf = ({ sentence, targetSentence, sentences, words }: Content) =>
  (
    (sentence ?? targetSentence)?.words ??
    words ??
    sentences?.flatMap((line, i) => (i % 2 === 1 ? (line.words ?? []) : [])) ??
    []
  ).map(({ chars }) => plain(chars.join('')));

/**
 * A student in front of one exercise, who sees and presses what everybody does. Most of what he answers is the first
 * that comes to hand; a careful one puts sentences together as they should be.
 */
export class Student {
  private readonly tried = new WeakSet<Element>();
  private isMovingWords = false;
  private places = 0;
  private heard = 0;
  private spoken = 0;
  private readonly words: string[];

  constructor(
    content: unknown,
    private readonly isCareful: boolean,
  ) {
    this.words = isCareful ? wordsOf(content as Content) : [];
  }

  /** Does the next thing, if there is any. */
  async goOn(): Promise<boolean> {
    const steps = [
      this.confirm,
      this.endRecording,
      this.writeStrokes,
      this.pickFromList,
      this.write,
      this.openSheet,
      this.draw,
      this.fillGap,
      this.choose,
      this.openPlace,
      this.handIn,
      this.listen,
      this.speak,
      this.heedAdvice,
    ];
    for (const step of steps) if (await step.call(this)) return true;
    return false;
  }

  /** Presses the first of these that hasn't been pressed yet. */
  private async pressNew(buttons: Element[]) {
    const found = buttons.find((button) => !this.tried.has(button));
    if (!found) return false;
    this.tried.add(found);
    await press(found);
    return true;
  }

  private async pressAny(name: RegExp) {
    const [found] = findButtons(name);
    if (found) await press(found);
    return Boolean(found);
  }

  private confirm() {
    return this.pressAny(/^(OK|Next time)$/);
  }

  private endRecording() {
    return this.pressAny(/click .*(wave|ripple|stop)/i);
  }

  private async writeStrokes() {
    if (!screenOnTop().querySelector('iframe')) return false;
    const mayWrite = await this.pressNew(findButtons(/^Write$/));
    const waits = [...screenOnTop().querySelectorAll('button:disabled')].some((button) =>
      /^(Submit|Next time)$/.test(nameOf(button)),
    );
    if (mayWrite || waits) say('complete');
    return mayWrite || waits;
  }

  private async pickFromList() {
    if (findButtons(/^Cancel$/).length === 0) return false;
    const [first] = find('button').filter(isMoved);
    if (first) await press(first);
    return Boolean(first);
  }

  private async write() {
    const isEmpty = (field: Element) => !(field as HTMLInputElement).value;
    const field = find(FIELDS).find((each) => isEmpty(each) && !this.tried.has(each));
    if (!field) return false;
    await this.fill(field, TEXT);
    // Some take only what could be right.
    if (isEmpty(field)) this.tried.add(field);
    return true;
  }

  private async fill(field: Element, value: string) {
    fireEvent.focus(field);
    fireEvent.change(field, { target: { value } });
    fireEvent.blur(field);
    await pause();
    await this.pressAny(/^Send$/);
  }

  private openSheet() {
    return this.pressAny(/please input/i);
  }

  private async draw() {
    const [save] = findButtons(/^Save$/);
    if (!save) return false;
    drawOnPage('iVBORw0KGgo=');
    await press(save);
    return true;
  }

  /** Presses what lies free until the next gap is filled. */
  private async fillGap() {
    const countGaps = () => find('button').filter((button) => nameOf(button) === 'Gap').length;
    const count = countGaps();
    if (count === 0) return false;
    const all = find('button');
    const gaps = all.filter((button) => nameOf(button) === 'Gap');
    // A bank that belongs to a whole text stands above it.
    const isAbove = gaps[0]?.hasAttribute('aria-current');
    const free = (isAbove ? all : all.slice(all.lastIndexOf(gaps.at(-1) as HTMLElement) + 1)).filter(isMoved);
    const wanted = free.filter((tile) => plain(nameOf(tile)) === this.words[0]);
    this.isMovingWords = true;
    for (const tile of wanted[0] ? [wanted[0]] : free) {
      await press(tile);
      // With the last one the gaps of the next line may come.
      if (tile.isConnected && isOpen(tile) && countGaps() >= count) continue;
      this.words.shift();
      return true;
    }
    // The next line of a dialogue may have to come to its end first.
    return wanted.length > 0;
  }

  /** Of what can be joined, the halves lie at both ends. Of a long list each third is taken. */
  private async choose() {
    const choices = find('[role=radio]');
    const free = choices.filter((choice) => choice.ariaChecked !== 'true');
    if (free.length < choices.length !== this.isCareful) free.reverse();
    // Without a button that hands in, the last choice or pair does it.
    if (free[0] && findButtons(/^Submit$/).length === 0) {
      await press(free[0]);
      return true;
    }
    return (
      (await this.pressNew(free)) || this.pressNew(find('[role=checkbox]').filter((_, i) => i % 3 === 0))
    );
  }

  /** Places to write or draw at, lists to pick from, words to be moved. */
  private async openPlace() {
    this.places += 1;
    if (this.isMovingWords || this.places > MOST_PLACES) return false;
    return this.pressNew(find('button').filter(isMoved));
  }

  private handIn() {
    return this.pressNew(findButtons(/^Submit$/));
  }

  /** Everything once. */
  private async listen() {
    const next = findButtons(/^Play$/)[this.heard];
    if (!next) return false;
    this.heard += 1;
    await press(next);
    return true;
  }

  /** Who has spoken waits for what comes of it before he does so again, each time a little longer. */
  private async speak() {
    const find = () => findButtons(/^(Record|Click to answer)$/)[0];
    const record = find();
    if (!record) return false;
    await pause(25 * this.spoken);
    if (isBusy() || findWayOn() || find() !== record) return true;
    this.spoken += 1;
    await press(record);
    return true;
  }

  /** An answer that has to be one of some words is given again, and handed in once more. */
  private async heedAdvice() {
    const advice = [...screenOnTop().querySelectorAll('*')].find(
      (element) => element.children.length === 0 && /must be equal/.test(element.textContent ?? ''),
    );
    const [, wanted = ''] = /"([^",]+)/.exec(advice?.textContent ?? '') ?? [];
    const before = find('button').findLast(
      (button) => advice && button.compareDocumentPosition(advice) & Node.DOCUMENT_POSITION_FOLLOWING,
    );
    if (!before) return false;
    await press(before);
    const [field] = find(FIELDS);
    if (field) await this.fill(field, wanted);
    return this.pressAny(/^Submit$/);
  }
}

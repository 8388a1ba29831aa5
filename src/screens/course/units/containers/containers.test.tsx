import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { Image } from 'react-native';
import { expect, onTestFinished, test, vi } from 'vitest';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { keyboardRoom } from '#/components/typing/keyboardRoom';
import { layOut } from '../../../../../test/layOut';
import { openUnit } from '../../../../../test/openUnit';
import { type ItemCode, SingleUnitRegistry } from '../registry';
import { getPictureHeights, shareOfQuestions } from '../shared/ArticleFrame';
import type { RunnerProps } from '../types';
import { listCorrections } from './corrections';
import type { PageData } from './SingleUnitContainer';

/** What the item was drawn with. */
const got: RunnerProps[] = [];

function Item(props: RunnerProps) {
  got.push(props);
  return (
    <>
      {props.renderMultiTop?.()}
      {props.renderMultiEnd?.()}
      <input aria-label="answer" />
      <button type="button" onClick={props.onSubmit}>
        Submit
      </button>
    </>
  );
}

/** Opens a page with this item in the place of a real one. */
function openPage(
  code: ItemCode,
  { singleUnits = [{}], ...page }: PageData,
  options?: Pick<Parameters<typeof openUnit>[1], 'childIndex' | 'result' | 'onMounted' | 'mode'>,
) {
  vi.spyOn(SingleUnitRegistry as Record<ItemCode, () => unknown>, code).mockReturnValue(Item);
  return openUnit(code, { ...options, data: { ...page, singleUnits } as never });
}

const words = (text: string) => [...text].map((char) => ({ chars: [char], syllables: ['la1'] }));

test.each([
  ['has neither answer nor files', { score: 0, answer: null }, null],
  ['has an empty list of files', { score: 0, files: [] }, { score: 0, files: [] }],
  ['has the answer 0', { answer: 0 }, { answer: 0 }],
])('only the item that has its turn is shown; its result %s', (_, result, given) => {
  const page = { title: { en: 'Fruit' }, singleUnits: [{ n: 0 }, { n: 1 }, { n: 2 }] };
  openPage('POCA3', page, { childIndex: 2, result });
  expect(screen.getByText('Fruit')).toBeTruthy();
  expect(got.at(-1)).toMatchObject({ data: { n: 2 }, result: given });
  // The service writes null where there is only one.
  openPage('POCA3', page, { childIndex: null });
  expect(got.at(-1)).toMatchObject({ data: { n: 0 } });
});

test('the title scrolls with the item as long as the keyboard leaves little room for that', () => {
  vi.useFakeTimers();
  openPage('PSAB3', { title: { en: 'Fruit' } });
  const scrolls = () => screen.getByLabelText('answer').parentElement?.contains(screen.getByText('Fruit'));
  const typing = (top: number) => () => keyboardRoom.keyboardShown({ top, height: 300 });
  const seen = [typing(400), typing(100), keyboardRoom.keyboardHidden].map((change) => {
    act(change);
    act(() => vi.advanceTimersByTime(500));
    return scrolls();
  });
  expect(seen).toEqual([false, true, false]);
});

test('PSAC1: the title makes way to phrases that would be covered while one writes with them', () => {
  vi.useFakeTimers();
  const item = { article: {}, phrases: words('水茶') };
  openUnit('PSAC1', { data: { title: { en: 'Fruit' }, singleUnits: [item] } });
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 300, 200));
  act(() => keyboardRoom.keyboardShown({ top: 190, height: 300 }));
  act(() => vi.advanceTimersByTime(500));
  expect(screen.queryByText('Fruit')).toBeNull();
  act(keyboardRoom.keyboardHidden);
});

test('what a teacher would have answered follows the answer to a question that he judges', () => {
  const texts = ['一', '二', ''];
  const referenceAnswers = texts.map((text) => (text ? { text } : null));
  const page = { singleUnits: [{}, {}, {}], referenceAnswers };
  const shown = () => texts.filter((text) => text && screen.queryByText(text)).join('');
  const open = (code: ItemCode, data: PageData, options: Parameters<typeof openPage>[2] = {}) => {
    const unit = openPage(code, data, options);
    const before = shown();
    unit.change({ reportResultDone: true });
    const after = shown();
    unit.unmount();
    return [before, after];
  };
  expect(open('PSAB1', page, { childIndex: 1 })).toEqual(['', '二']);
  expect(open('PSAB1', { ...page, singleUnits: [{}] })).toEqual(['', '一二']);
  expect(open('PSAB1', page, { mode: 2 })).toEqual(['', '']);
  expect(open('POAB1', page)).toEqual(['', '']);
});

test('the sentences above an item follow the switches of the header', () => {
  const sentences = ['猫', '狗'].map((text) => ({ words: words(text), translation: { en: `${text}!` } }));
  const unit = openPage('POCB1', { article: { sentences } });
  const shown = () => ['lā', '猫!', '狗!'].map((text) => screen.queryAllByText(text).length);
  expect(shown()).toEqual([0, 0, 0]);
  unit.change({ settings: { pinyinVisible: true, translationVisible: true } });
  expect(shown()).toEqual([2, 1, 1]);
});

test('the corrections of a text stand in brackets behind it, the last one first', () => {
  const command = TEXT_MARK_TYPE.MISSPELT;
  const wrong = ['查|茶', '渔|鱼'].map((text) => ({ chars: [...text], syllables: ['a', '|', 'b'], command }));
  const list = (all: typeof wrong) => listCorrections(all).map(({ chars }) => chars.join(''));
  expect(list(wrong)).toEqual(['(', '鱼', ',', '茶', ')']);
  expect(list([])).toEqual(['(', ')']);
  openPage('POCB3', { article: { sentences: [{ words: wrong }] } });
  expect(document.body.textContent).toContain('查渔(鱼,茶)');
});

test('a web page stands above an item only if there is one', () => {
  const open = (htmlContent: string) => {
    const { container, unmount } = openPage('PSAH2', { article: { htmlContent } });
    const pages = container.querySelectorAll('iframe').length;
    unmount();
    return pages;
  };
  expect([open('<p>你好</p>'), open('')]).toEqual([1, 0]);
});

test('a picture has room above an item only if there is one', () => {
  const hasRoom = (imagePath: string) => {
    const { container, unmount } = openPage('POEB2', { article: { imagePath } });
    const heights = [...container.querySelectorAll('div')].map((box) => getComputedStyle(box).height);
    unmount();
    return heights.includes('120px');
  };
  expect([hasRoom('~/a.png'), hasRoom('')]).toEqual([true, false]);
});

test('where the keyboard leaves little room, title and recording of an article go away until it closes', async () => {
  vi.stubGlobal('innerHeight', 100);
  openPage('POCC1', { article: { audioPath: '~/a.mp3' } });
  const recording = () => screen.queryAllByRole('button', { name: 'Play' }).length;
  fireEvent.focusIn(screen.getByLabelText('answer'));
  await waitFor(() => expect(recording()).toBe(0));
  fireEvent.focusOut(screen.getByLabelText('answer'));
  await waitFor(() => expect(recording()).toBe(1));
});

const all = { hasTitle: true, hasSound: true, isClosed: false, hasComments: false };
test.each([
  [800, all, { folded: 53, open: 413 }],
  [800, { ...all, isClosed: true }, { folded: 53, open: 253 }],
  [800, { ...all, hasTitle: false, hasSound: false }, { folded: 200, open: 560 }],
  [800, { ...all, isClosed: true, hasComments: true }, { folded: 53, open: 226 }],
  [568, all, { folded: 50, open: 250.6 }],
  [400, { ...all, hasComments: true }, { folded: 50, open: 50 }],
])('in a window %i high, the picture of an article has its room', (window, place, heights) => {
  const { folded, open } = getPictureHeights(place, window);
  expect({ folded, open: Math.round(open * 10) / 10 }).toEqual(heights);
});

test('an article stands beside its questions where the window lies, which no keyboard changes', () => {
  const page = document.documentElement;
  onTestFinished(() => {
    vi.restoreAllMocks();
    dispatchEvent(new Event('resize'));
  });
  const isBeside = (width: number, height: number) => {
    vi.spyOn(page, 'clientWidth', 'get').mockReturnValue(width);
    vi.spyOn(page, 'clientHeight', 'get').mockReturnValue(height);
    dispatchEvent(new Event('resize'));
    return shareOfQuestions({ audioPath: '~/a.mp3' }) < 1;
  };
  const phone = [isBeside(390, 844), isBeside(844, 390)];
  const tablet = [isBeside(800, 1280), isBeside(1280, 800), isBeside(1024, 768)];
  const typing = [isBeside(768, 1024), isBeside(768, 560), isBeside(1024, 768), isBeside(1024, 300)];
  expect({ phone, tablet, typing }).toEqual({
    phone: [false, true],
    tablet: [false, true, true],
    typing: [false, false, true, true],
  });
});

test.each([
  ['handing in', 0, () => fireEvent.click(screen.getByText('Submit'))],
  ['typing', 1, () => fireEvent.focusIn(screen.getByLabelText('answer'))],
])('%s folds the picture of an article', (_, sounding, act) => {
  vi.spyOn(Image, 'getSize').mockImplementation((_url, done) => void done(400, 1200));
  const onMounted = vi.fn();
  const article = { audioPath: '~/a.mp3', imagePath: '~/a.png' };
  const unit = openPage('POCC1', { article }, { onMounted });
  layOut(screen.getByRole('button', { name: 'Enlarge the picture' }).parentElement, 1000);
  fireEvent.click(screen.getByRole('button', { name: 'Play' }));
  expect(screen.getByText('Collapse')).toBeTruthy();
  act();
  expect(screen.getByText('Expand')).toBeTruthy();
  expect(unit.sounds.playing).toHaveLength(sounding);
});

import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';

import { AppSizes } from '#/common/theme';
import { BottomInputRoot } from '#/components/ui/BottomInputRoot';
import { ReadonlyCover } from '#/components/ui/ReadonlyCover';
import { RootHost } from '#/components/ui/RootHost';
import { system } from '#/platform/system';
import { AutoWidthInput, widthFor } from './AutoWidthInput';
import { MarkedSentenceView } from './MarkedSentenceView';

/** The placeholders of the fields that were drawn. */
const drawn: unknown[] = [];
vi.mock('#/components/ui/TextInput', async (importOriginal) => {
  const module = await importOriginal<typeof import('#/components/ui/TextInput')>();
  const TextInput: typeof module.TextInput = (props) => {
    drawn.push(props.placeholder);
    return module.TextInput(props);
  };
  return { ...module, TextInput };
});
beforeEach(() => {
  drawn.length = 0;
});

type Props = Parameters<typeof MarkedSentenceView>[0];

function open(props: Props) {
  const sentence = createRef<MarkedSentenceView>();
  const draw = (changed: Props) => (
    <RootHost>
      <BottomInputRoot>
        <MarkedSentenceView ref={sentence} {...props} {...changed} />
      </BottomInputRoot>
    </RootHost>
  );
  const { rerender } = render(draw({}));
  return {
    change: (changed: Props) => rerender(draw(changed)),
    read: () => sentence.current?.getInputValueArray(),
    sentence: () => sentence.current as MarkedSentenceView,
  };
}

const fields = () => screen.getAllByRole<HTMLInputElement>('textbox');
const type = (text: string, field = fields()[0] as HTMLInputElement) =>
  fireEvent.change(field, { target: { value: text } });

test('whoever hears that a blank is left can read the new text, with its tones', () => {
  const told: unknown[] = [];
  const { read, sentence } = open({
    content: '\\h{我}叫\\i{ma3|名字}，在\\p{b@c}学\\w{2}。',
    pinyinMode: true,
    initialInputValue: [null, '北京'],
    onContentChange: (text) => told.push(text),
    onBlur: () => told.push(read()),
  });
  expect(read()).toEqual(['', '北京', '']);
  expect(sentence().getInputDefaultValueArray()).toEqual(['ma3', ['b', 'c'], '']);
  const field = screen.getByPlaceholderText('名字');
  act(() => field.focus());
  type('ma3');
  act(() => field.blur());
  expect(told).toEqual(['我叫ma3，在北京学。', '我叫mǎ，在北京学。', ['mǎ', '北京', '']]);
  expect(sentence().getWholeValue()).toBe('我叫mǎ，在北京学。');
});

test.each([
  ['in place', '\\i{红色@红}的\\i{花}', () => fields().map(({ value }) => value)],
  [
    'in the sheet',
    '\\p{红色@红}的\\p{花}',
    () =>
      screen
        .getAllByRole('button')
        .map(({ textContent }) => textContent?.match(/\p{Script=Han}+/u)?.[0] ?? ''),
  ],
])('right answers are shown in blanks that are written %s, but never read', (_, content, see) => {
  const { read, change } = open({ content, initialInputValue: ['绿'] });
  change({ inputValues: [['红色', '红'], '花'], showRightOrWrongColor: true });
  expect(see()).toEqual(['红色', '花']);
  expect(screen.getAllByLabelText('Right')).toHaveLength(2);
  expect(read()).toEqual(['绿', '']);
  change({ inputValues: ['', '草'] });
  expect(see()).toEqual(['', '草']);
  change({});
  expect(see()).toEqual(['绿', '']);
});

test('right answers are shown also where the student had them before', () => {
  const { read, change } = open({ content: '\\i{红}', initialInputValue: ['红'] });
  type('绿');
  change({ inputValues: ['红'] });
  expect([fields()[0]?.value, read()]).toEqual(['红', ['绿']]);
});

test('what the student writes over a text that is shown to him stays, also when its owner is drawn anew', () => {
  const shown = { initialInputValue: ['红'], inputValues: ['红'] };
  const { read, change } = open({ content: '\\i{a}', ...shown, onContentChange: () => change({}) });
  for (const text of ['红色', '红', '红的']) {
    type(text);
    expect([fields()[0]?.value, read()]).toEqual([text, [text]]);
  }
});

test('what is written in the sheet stays when it is judged', () => {
  const { change } = open({ content: '\\p{a}', inputValues: ['绿'] });
  fireEvent.click(screen.getByText('绿'));
  type('蓝');
  fireEvent.click(screen.getByRole('button', { name: 'Send' }));
  change({ showRightOrWrongColor: true });
  screen.getByText('蓝');
});

test('an answer is right when it is one of the expected ones, to the letter', () => {
  const { change } = open({ content: '\\i{ab@cd}', showRightOrWrongColor: true, showTipsBelow: true });
  type('CD');
  screen.getByLabelText('Wrong');
  // Phones draw nothing in a box without height.
  expect(getComputedStyle(screen.getByText('ab').parentElement as Element).height).not.toBe('0px');
  type('cd');
  screen.getByLabelText('Right');
  expect(screen.queryByText('ab')).toBeNull();
  change({ showTips: true });
  expect(fields()[0]?.value).toBe('ab');
});

test('typed answers go with their sentence, and only then', () => {
  const { read, change } = open({ content: '我\\i{a}' });
  type('a');
  change({ content: '我\\i{a|}', initialInputValue: ['b'] });
  expect(read()).toEqual(['a']);
  change({ content: '你\\i{b}', initialInputValue: ['c'], showRightOrWrongColor: true });
  expect([read(), fields()[0]?.value]).toEqual([['c'], 'c']);
  type('b');
  screen.getByLabelText('Right');
});

test('a blank that is written in the sheet has a place of its own, and numbers beside it stay whole', () => {
  open({ content: '火车12:30从\\p{a}出发，1/2票。', multiline: true });
  // Phones know no place of a text within a text, and only texts have a direction.
  expect(screen.getByRole('button').parentElement?.closest('[dir]')).toBeNull();
  for (const text of ['12:30', '1/2', '票']) screen.getByText(text);
});

test.skipIf(system.isBrowser)('screen readers on phones say the words between two blanks as one text', () => {
  open({ content: '我\\b{很}喜欢\\i{a}，也喜欢茶。', multiline: true });
  const heard = screen.getAllByText(/./, { ignore: '[aria-hidden]' });
  expect(heard.map((text) => text.getAttribute('aria-label'))).toEqual(['我很喜欢', '，也喜欢茶。']);
});

test('typing in one blank draws no other, also when its owner is drawn anew', () => {
  const { read, change } = open({
    content: '\\i{|1}、\\i{|2}、\\i{|3}',
    onContentChange: () => change({ inputValues: read(), onBlur: () => {} }),
  });
  drawn.length = 0;
  type('b', fields()[1]);
  expect(new Set(drawn)).toEqual(new Set(['2']));
});

test('of covered answers a long one is a text, which may break', () => {
  AppSizes.screen.width = 390;
  const draw = (readonly: boolean) => (
    <ReadonlyCover readonly={readonly}>
      <AutoWidthInput value="早上七点起床，然后坐地铁去学校" />
      <AutoWidthInput value="坐地铁" />
    </ReadonlyCover>
  );
  const { rerender } = render(draw(false));
  expect(screen.queryByText(/地铁/)).toBeNull();
  rerender(draw(true));
  screen.getByText('早上七点起床，然后坐地铁去学校');
  expect(screen.queryByText('坐地铁')).toBeNull();
});

test.each([
  { text: '', count: 4, width: 78 },
  { text: 'abcdefg', count: 4, width: 93.3 },
  { text: '你好世界你好世界', count: 4, width: 177.28 },
  { text: '你好', count: 1, width: 51.82 },
  { text: '你好'.repeat(50), count: 4, width: 390 },
])('a field with a text of $text.length is $width wide', ({ text, count, width }) => {
  AppSizes.screen.width = 390;
  expect(widthFor(text, count, 17, 5)).toBeCloseTo(width, 0);
});

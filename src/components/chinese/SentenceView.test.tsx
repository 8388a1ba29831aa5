import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { TEXT_MARK_TYPE } from '#/common/Constants';
import { BottomPopExplanationInstance } from './BottomPopExplanationInstance';
import { SentenceView } from './SentenceView';
import { groupWords } from './WordFlow';
import { WordView } from './WordView';

const word = (chars: string, ...syllables: string[]) => ({ chars: [...chars], syllables });
const sentence = () => ({ words: [word('你好', 'ni3', 'hao3'), word('吗', 'ma'), word('？', '？')] });

test('characters take the colour as they are read, by the clock', () => {
  vi.useFakeTimers();
  const onDurationEnd = vi.fn();
  const play = { duration: 1000, progressColor: 'red', onDurationEnd };
  const isRed = (char: string) => getComputedStyle(screen.getByText(char)).color === 'rgb(255, 0, 0)';
  const read = () => [...'你好吗？'].filter(isRed).length;
  const after = (time: number) => {
    act(() => vi.advanceTimersByTime(time));
    return read();
  };
  const data = sentence();
  const view = render(<SentenceView data={data} {...play} />);
  expect([read(), after(299), after(1), after(300), after(299), after(1)]).toEqual([1, 1, 2, 3, 3, 4]);
  after(299);
  expect(onDurationEnd).not.toHaveBeenCalled();
  after(2000);
  expect(onDurationEnd).toHaveBeenCalledOnce();

  // The same words in a new wrapper, also while something else changes.
  view.rerender(<SentenceView data={{ ...data }} {...play} />);
  view.rerender(<SentenceView data={{ ...data }} {...play} pinyinVisible={false} />);
  expect(read()).toBe(4);
  view.rerender(
    <SentenceView
      data={{ words: [...sentence().words, word('好')].slice(0, 3) }}
      {...play}
      duration={4000}
    />,
  );
  expect(read()).toBe(1);
  // Whoever was away for a while finds it where the voice is.
  vi.setSystemTime(Date.now() + 2000);
  expect(after(1000)).toBe(4);
});

test('a press on a word asks the dictionary, one on a mark does nothing', () => {
  const asked = vi.spyOn(BottomPopExplanationInstance, 'handleWordExplanationSheet');
  const [hello] = sentence().words;
  const exclaimed = word('好！', 'hao3', '！');
  render(<SentenceView data={{ words: [hello, exclaimed, word('。', '。')] as (typeof exclaimed)[] }} />);
  for (const char of ['你', '！', '。']) fireEvent.click(screen.getByText(char));
  expect(asked.mock.calls).toEqual([[hello]]);
});

test('a line of a dialogue names who speaks', () => {
  const line = (role: string) => ({
    ...sentence(),
    sentenceCommand: 16,
    sentenceCommandSetting: `{"role":"${role}"}`,
  });
  render(['a', 'B', 'c'].map((role) => <SentenceView key={role} data={line(role)} />));
  expect(screen.getAllByText(/^[A-Z]$/).map(({ textContent }) => textContent)).toEqual(['A', 'B']);
});

test('a word with the mark "typo" has glyphs of that font, and a text where there is none', () => {
  const typo = { ...word('水饕', 'shui3', 'tao1'), command: TEXT_MARK_TYPE.TYPO };
  render(<WordView data={typo} charVisible={false} />);
  const fonts = ['水', '饕'].map((char) => getComputedStyle(screen.getByText(char)).fontFamily);
  expect(fonts.map((font) => font === 'typo')).toEqual([true, false]);
});

test('above a v of a Latin name stands a v, above a character an ü', () => {
  const { container } = render(<WordView data={word('Eva女V', ...'Eva', 'nv3', 'v')} charVisible={false} />);
  expect(container.textContent).toBe('Evanǚv');
});

test('no line begins with a closing mark or ends with an opening one', () => {
  const group = (...texts: string[]) => groupWords(texts.map((text) => word(text)));
  expect(group('他', '说', '：', '“', '你好', '！', '”')).toEqual([[0], [1, 2], [3, 4, 5, 6]]);
  // Straight ones look the same at both ends.
  expect(group('说', '：', '"', '你', '好', '"', '吗')).toEqual([[0, 1], [2, 3], [4, 5], [6]]);
  expect(group('say ', '"', 'I', '" ', '[', 'or', ']')).toEqual([[0], [1, 2, 3], [4, 5, 6]]);
  expect(group('叫 ', '"', '王 ', '"', '。')).toEqual([[0], [1, 2, 3, 4]]);
});

test('a long word breaks neither before a closing mark nor after an opening one, but within a row of "_"', () => {
  render(<WordView data={word('他说：“我是______"。')} pinyinVisible={false} />);
  const groupOf = (char: string) => screen.getByText(char).parentElement?.parentElement?.textContent;
  expect([...'：“。'].map(groupOf)).toEqual(['说：', '“我', '_"。']);
});

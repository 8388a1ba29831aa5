import { act, fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { sound } from '#/components/media/sound';
import { orientation } from '#/platform/orientation';
import type { UnitMode } from '#/screens/course/units/types';
import { openUnit } from '../../../../../test/openUnit';

const word = (text: string) => ({ chars: [...text] });
/** A sentence of its characters, each a word. */
const line = (text: string) => ({ words: [...text].map(word), audioPath: `~/fs/${text}.mp3` });

const openDialogue = (lines: string[], mode: UnitMode = 0) => {
  const unit = openUnit('F1', { data: { sentences: lines.map(line) }, mode, accepts: true });
  const put = (text: string) => {
    for (const char of text) unit.tapLast(char);
  };
  return { ...unit, put };
};
const signs = () => screen.queryAllByRole('img').map((sign) => sign.getAttribute('aria-label'));
const answerOf = (...replies: string[]) => replies.map((reply) => [...reply].map(word));

test('F1: a wrong reply is marked and holds the dialogue up until a word is taken back and it is right', () => {
  const unit = openDialogue(['你好', '我好', '他呢', '他忙']);
  expect(screen.queryByText('呢')).toBeNull();
  unit.put('好我');
  expect(signs()).toEqual(['Wrong', 'Wrong']);
  expect(screen.queryByText('呢')).toBeNull();
  unit.tap('我'); // out of its slot
  expect(signs()).toEqual([]);
  unit.tapLast('好');
  unit.put('我好');
  screen.getByText('呢');
  expect(unit.reported).toEqual([]);
  unit.put('他忙');
  unit.tapLast('忙'); // changes nothing any more
  expect(unit.reported).toEqual([{ score: 1, answer: answerOf('我好', '他忙') }]);
});

test.each([
  ['好我', '他忙', 1],
  ['我好', '忙他', 0],
])('F1: in a test only the last reply counts: "%s", "%s" score %d', (first, last, score) => {
  const unit = openDialogue(['你好', '我好', '他呢', '他忙', '谢谢'], 1);
  unit.put(first);
  expect(screen.queryByText('谢')).toBeNull();
  unit.put(last);
  expect(screen.getAllByText('谢')).toHaveLength(2);
  expect(unit.reported).toEqual([{ score, answer: answerOf(first, last) }]);
});

test('F1: an earlier answer is shown with its marks, and can be compared with the right one', () => {
  const unit = openUnit('F1', {
    data: { sentences: ['你好', '我很好'].map(line) },
    mode: 2,
    result: { score: 0, answer: answerOf('我好很') },
  });
  expect(signs()).toEqual(['Wrong', 'Wrong']);
  unit.change({ settings: { answerVisible: true } });
  expect(signs()).toEqual(['Right']);
});

test('G1: one press plays the whole text, which is then done, each time', () => {
  const unit = openUnit('G1', { data: { sentences: ['一', '二', '三'].map(line) }, accepts: true });
  for (const times of [1, 2]) {
    fireEvent.click(screen.getByRole('button', { name: 'Play' }));
    unit.sounds.end();
    unit.sounds.end();
    expect(unit.completed).toHaveLength(times - 1);
    unit.sounds.end();
    expect([unit.reported, unit.completed.length]).toEqual([[{}], times]);
  }
  const text = ['一.mp3', '二.mp3', '三.mp3'];
  expect(unit.sounds.started).toEqual([...text, ...text]);
});

test('G1: a word that is looked up silences the text, which then goes on with the same sentence', () => {
  const unit = openUnit('G1', { data: { sentences: ['一', '二', '三'].map(line) } });
  fireEvent.click(screen.getByRole('button', { name: 'Play' }));
  unit.sounds.end();
  act(() => sound.play('word.mp3'));
  unit.sounds.end();
  fireEvent.click(screen.getByRole('button', { name: 'Play' }));
  unit.sounds.end();
  unit.sounds.end();
  expect(unit.sounds.started).toEqual(['一.mp3', '二.mp3', 'word.mp3', '二.mp3', '三.mp3']);
  expect(unit.completed).toHaveLength(1);
});

const press = (name: string) =>
  fireEvent.click(screen.getAllByRole('button', { name }).at(-1) as HTMLElement);

test('H1: play and pause count as done, a slide doesn’t, though it plays', () => {
  const unit = openUnit('H1', { data: { videoPath: '~/fs/film.mp4' }, accepts: true });
  press('Controls');
  unit.sounds.load(3600);
  const slider = screen.getByRole('slider');
  fireEvent.input(slider, { target: { value: 75.9 } });
  expect(unit.sounds.playing).toEqual([]);
  fireEvent.change(slider, { target: { value: 75.9 } });
  expect([unit.sounds.playing, unit.sounds.position]).toEqual([['film.mp4'], 75.9]);
  screen.getByText('00:01:15');
  screen.getByText('00:60:00');
  expect(unit.completed).toEqual([]);
  press('Pause');
  press('Play');
  expect([unit.reported, unit.completed.length]).toEqual([[{}], 2]);
});

test('H1: a film that couldn’t be loaded is tried again with the next press', () => {
  const unit = openUnit('H1', { data: { videoPath: '~/fs/film.mp4' } });
  unit.sounds.fail();
  press('Play');
  expect(unit.sounds.playing).toEqual(['film.mp4']);
  unit.sounds.fail();
  expect(unit.sounds.playing).toEqual([]);
  press('Play');
  expect(unit.sounds.playing).toEqual(['film.mp4']);
});

test('H1: who leaves in full screen holds the phone upright again', () => {
  const turned = (['landscape', 'portrait'] as const).map((side) => vi.spyOn(orientation, side));
  const times = () => turned.map(({ mock }) => mock.calls.length);
  const unit = openUnit('H1', { data: { videoPath: '~/fs/film.mp4' } });
  press('Controls');
  press('Full screen');
  screen.getByRole('dialog', { name: 'Full screen' });
  expect(times()).toEqual([1, 0]);
  unit.unmount();
  expect(times()).toEqual([1, 1]);
});

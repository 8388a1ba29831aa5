import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { BottomPopExplanationInstance } from '#/components/chinese/BottomPopExplanationInstance';
import { recorded } from '../../../../../sandbox/school/cards';
import { openUnit } from '../../../../../test/openUnit';

const [we, you, alsoWe] = ['我们 wo3 men', '你们 ni3 men', '我们 wo3 men5'].map(recorded) as [
  Word,
  Word,
  Word,
];
type Word = ReturnType<typeof recorded>;

const checked = () => screen.getAllByRole('radio').map((radio) => radio.ariaChecked === 'true');

test('I3: a picture is known by its place, also when two are the same', () => {
  const data = { audioPath: we.audioPath, choices: ['~/fs/1.png', '~/fs/2.png', '~/fs/1.png'], answer: 2 };
  const unit = openUnit('I3', { data, accepts: true });
  fireEvent.click(screen.getByRole('radio', { name: '3' }));
  expect(unit.reported).toEqual([{ score: 1, answer: 2 }]);
  expect(checked()).toEqual([false, false, true]);
});

test('I4: the right word is heard; equal characters are marked together, the first choice is the lowest', () => {
  const unit = openUnit('I4', { data: { choices: [we, you, alsoWe], answer: 0 }, accepts: true });
  fireEvent.click(screen.getByRole('button', { name: 'Play' }));
  expect(unit.sounds.started).toEqual(['wo3-men.mp3']);
  unit.tap('我们');
  expect(unit.reported).toEqual([{ score: 1, answer: '我们' }]);
  expect(checked()).toEqual([true, false, true]);
});

test('whoever looks at an earlier answer can hear the question again, and changes nothing', () => {
  const data = { choices: [we, you], answer: 0 };
  const unit = openUnit('I4', { data, mode: 2, result: { score: 0, answer: '你们' } });
  fireEvent.click(screen.getByRole('button', { name: 'Play' }));
  expect(unit.sounds.started).toEqual(['wo3-men.mp3']);
  unit.tap('我们');
  expect(checked()).toEqual([true, false]);
});

test('the word that is asked for can be looked up, but not in a test', () => {
  const lookUp = vi.spyOn(BottomPopExplanationInstance, 'handleWordExplanationSheet').mockReturnValue();
  const cards = [we, you].map((word) => ({ ...word, translation: {}, imagePath: '' }));
  const data = { choices: cards, answer: 0 };
  const unit = openUnit('B4', { data });
  unit.tap('我们');
  expect(lookUp).toHaveBeenCalledOnce();
  unit.unmount();
  expect(() => openUnit('B4', { data, mode: 1 }).tap('我们')).toThrow('There is no "我们" to press.');
});

test('I6: a tap on the blank empties it, which is no answer', () => {
  const data = { words: [we, recorded('好 hao3')], answer: we, choices: [you, we] };
  const unit = openUnit('I6', { data, result: { score: 1, answer: we } });
  const blank = () => screen.getByRole('button', { name: '我 们' });
  blank();
  fireEvent.click(screen.getAllByRole('radio')[1] as HTMLElement); // anew, although it was restored
  fireEvent.click(screen.getAllByRole('radio')[1] as HTMLElement); // changes nothing
  expect(unit.reported).toEqual([{ score: 1, answer: we }]);
  fireEvent.click(blank());
  screen.getByRole('button', { name: 'Gap' });
  expect([checked(), unit.reported.length]).toEqual([[false, false], 1]);
});

test('I8: a question may stand alone', () => {
  const data = { text: {}, question: { en: 'Who is it' }, choices: [we, you], answer: 1 };
  const unit = openUnit('I8', { data, accepts: true });
  screen.getByText('Who is it ?');
  unit.tap('你们');
  expect(unit.reported).toEqual([{ score: 1, answer: 1 }]);
});

import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { openUnit } from '../../../../../test/openUnit';

const word = (text: string) => ({ chars: [...text] });
const sentence = (text: string, en = '') => ({ words: text.split(' ').map(word), translation: { en } });

test('POEA4: phrases follow their sentence in brackets, also one that stands in it', () => {
  const unit = openUnit('POEA4', {
    data: {
      sourceSentence: sentence('我 喝 茶 。', 'I drink tea.'),
      phrases: ['喝', '水', '吧'].map(word),
      targetSentence: sentence('喝 水 吧'),
    },
    settings: { translationVisible: true },
  });
  expect(unit.container.textContent).toMatch(/^我喝茶。（喝\.\.\.水\.\.\.吧）I drink tea\./);
});

test('POEA2: either of two equal words may come first; a tap on a slot clears all marks', () => {
  const { words } = sentence('他 说 他 忙');
  const unit = openUnit('POEA2', { data: { sentence: { words } }, accepts: true });
  unit.tapLast('他');
  unit.tap('说');
  unit.tapLast('他');
  unit.tap('忙');
  expect(unit.reported).toEqual([{ score: 1, answer: words }]);
  expect(screen.getAllByRole('img', { name: 'Right' })).toHaveLength(1);
  unit.tap('说');
  expect(screen.queryByRole('img')).toBe(null);
});

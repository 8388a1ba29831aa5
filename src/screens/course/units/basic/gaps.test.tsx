import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { openUnit } from '../../../../../test/openUnit';

const word = (text: string) => ({ chars: [...text] });

test.each([
  ['zhong1 guo2', ['zh', 'ōng', 'g', 'uó']],
  ['yi1', ['y', 'ī']],
  ['lv4', ['l', 'ǜ']],
  ['er2', ['ér']],
  ['e4', ['è']],
  ['m4', ['m\u0300']],
  // 哪儿, whose 儿 has no syllable of its own.
  ['nar3 ', ['n', 'ǎr']],
])('I1: %s is put together from %j', (syllables, pieces) => {
  const data = { chars: [], syllables: syllables.split(' '), audioPath: '' };
  const unit = openUnit('I1', { data });
  for (const piece of pieces) unit.tapLast(piece);
  expect(unit.reported).toEqual([{ score: 1, answer: pieces }]);
});

test.each([
  ['我茶我', '_喝__看书', '我喝茶我看书'],
  // Asked for once, a word that comes again stays blank.
  ['我书', '_喝茶_看_', '我喝茶_看书'],
])('I2: "%s" fills the blanks of "%s" in their order', (missing, before, after) => {
  const answers = [...missing].map(word);
  const words = [...'我喝茶我看书'].map(word);
  const data = { words, answers, choices: [...answers, word('鱼')] };
  const unit = openUnit('I2', { data, accepts: true });
  const shown = () =>
    screen
      .getAllByRole('button', { hidden: true })
      .slice(0, words.length)
      .map(({ textContent }) => /\p{Script=Han}/u.exec(textContent)?.[0] ?? '_')
      .join('');
  expect(shown()).toBe(before);
  for (const text of missing) unit.tapLast(text);
  expect(shown()).toBe(after);
  expect(unit.reported).toEqual([{ score: 1, answer: answers }]);
});

import { expect, test } from 'vitest';

import { openUnit } from '../../../../../test/openUnit';

const word = (text: string, ...syllables: string[]) => ({ chars: [...text], syllables });

test('a false statement is answered right with "Wrong"; only a statement with a command is shown', () => {
  const question = { words: [word('茶'), word('是'), word('鱼')], sentenceCommand: 0 };
  const unit = openUnit('POCB1', { data: { question, answer: false }, accepts: true });
  expect(unit.queryByText('茶')).toBeNull();
  unit.tap('Wrong', 'Wrong');
  const result = { score: 1, answer: false };
  expect(unit.reported).toEqual([result]);
  expect(unit.tries).toEqual([1, 2].map((count) => [result, count, 'POCB1']));
  expect(unit.getAllByRole('radio').map((box) => box.ariaChecked)).toEqual(['false', 'true']);
});

test('the first of several answers counts, is kept and is shown again', () => {
  const data = { choices: [word('鱼'), word('茶')], answer: 0 };
  const first = openUnit('POCA4', { data, mode: 1 });
  first.tap('茶', '鱼');
  expect(first.reported).toEqual([
    { score: 0, answer: 1 },
    { score: 1, answer: 0 },
  ]);
  first.unmount();
  const [, result] = first.reported;
  const again = openUnit('POCA4', { data, mode: 2, result });
  expect(again.getAllByRole('radio').map((box) => box.ariaChecked)).toEqual(['true', 'false']);
  expect(again.getByRole('img', { name: 'Right' })).toBeTruthy();
});

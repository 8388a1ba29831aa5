import { fireEvent, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { apple, card, fish, tea } from '../../../../../sandbox/school/cards';
import { pressRecord } from '../../../../../test/allowMicrophone';
import { openUnit } from '../../../../../test/openUnit';

const goldfish = card('金鱼 jin1 yu2', { en: 'goldfish' }, 'fish.png');
const fishing = card('钓鱼 diao4 yu2', { en: 'fish' }, 'tea.png');
const choices = [tea, fish, goldfish, fishing, apple];

test.each(['B1', 'I7'] as const)('%s: done each time the word has been heard to its end', (code) => {
  const unit = openUnit(code, { data: apple, accepts: true });
  for (const times of [1, 2]) {
    fireEvent.click(screen.getByRole('button', { name: 'Play' }));
    expect(unit.completed).toHaveLength(times - 1);
    unit.sounds.end();
    expect([unit.reported, unit.completed.length]).toEqual([[{}], times]);
  }
});

test('B1: a recording has an end, also where the service sends no limit', async () => {
  vi.spyOn(AppConfig, 'MAX_AUDIO_RECORD_LIMIT', 'get').mockReturnValue(0);
  openUnit('B1', { data: apple });
  const wait = vi.spyOn(globalThis, 'setTimeout');
  await pressRecord();
  expect(wait).toHaveBeenCalledWith(expect.any(Function), 55_000);
});

test.each([
  ['can’t be played', apple.audioPath],
  ['doesn’t exist', ''],
])('B1: done, too, when its recording %s', (_, audioPath) => {
  const unit = openUnit('B1', { data: { ...apple, audioPath }, accepts: true });
  fireEvent.click(screen.getByRole('button', { name: 'Play' }));
  if (audioPath) unit.sounds.fail();
  expect([unit.reported, unit.completed]).toEqual([[{}], [undefined]]);
});

test.each([
  ['B2', 'goldfish', { score: 1, answer: fish.imagePath }, 2],
  ['B3', 'apple', { score: 0, answer: apple.imagePath }, 1],
  ['B4', 'fish', { score: 1, answer: fishing.translation }, 2],
] as const)('%s: "%s" is judged, and what is equal to it is marked with it', (code, name, result, marked) => {
  const unit = openUnit(code, { data: { choices, answer: 1 }, accepts: true });
  fireEvent.click(screen.getAllByRole('radio', { name })[0] as HTMLElement);
  expect(unit.reported).toEqual([result]);
  expect(screen.getAllByRole('radio', { checked: true })).toHaveLength(marked);
});

test.each([
  ['B2', [1, 1]],
  ['B3', [0, 1]],
] as const)('%s: of two words without a picture only a name tells which is right', (code, scores) => {
  const bare = [tea, fish].map((word) => ({ ...word, imagePath: undefined }));
  const unwritten = { translation: apple.translation } as typeof apple;
  const unit = openUnit(code, { data: { choices: [...bare, apple, unwritten], answer: 1 } });
  for (const name of ['tea', 'fish']) fireEvent.click(screen.getByRole('radio', { name }));
  expect(unit.reported.map(({ score }) => score)).toEqual(scores);
});

test('B4: the right word counts without a translation, too', () => {
  const unit = openUnit('B4', { data: { choices: [apple, { ...tea, translation: undefined }], answer: 1 } });
  fireEvent.click(screen.getByRole('radio', { name: '' }));
  expect(unit.reported).toEqual([{ score: 1, answer: {} }]);
});

test('B4: the first choice is the lowest', () => {
  openUnit('B4', { data: { choices: [tea, apple], answer: 0 } });
  expect(screen.getAllByRole('radio').map(({ textContent }) => textContent)).toEqual(['apple', 'tea']);
});

import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { permissions } from '#/platform/permissions';
import { inPinyin, tile } from '../../../../../sandbox/school/cards';
import { openUnit } from '../../../../../test/openUnit';

test('A1: done as soon as it is played; nobody is asked for a microphone', () => {
  const unit = openUnit('A1', { data: { syllable: 'ma1', audioPath: '~/fs/ma1.mp3' }, accepts: true });
  const play = () => fireEvent.click(screen.getByRole('button', { name: 'Play' }));
  play();
  expect([unit.reported, unit.completed]).toEqual([[{}], [undefined]]);
  unit.sounds.end();
  play();
  expect([unit.reported.length, unit.completed.length]).toEqual([1, 2]);
  expect(permissions.request).not.toHaveBeenCalled();
});

test.each([
  [['b', 'ao3'], 1],
  [['ao3', 'b'], 0],
])('A4: %j scores %d, and either of two equal tiles will do', (syllables, score) => {
  const data = { audioPath: '', initial: tile('b'), final: tile('ao3'), otherSyllables: [tile('b')] };
  const unit = openUnit('A4', { data, accepts: true });
  for (const syllable of syllables) unit.tapLast(syllable === 'b' ? 'b' : 'ǎo');
  expect(unit.reported).toEqual([{ score, answer: syllables.map(tile) }]);
});

test.each([
  [0, 1, [0, 1, 3]],
  [1, 1, [0, 1, 3]],
  [2, 0, [2]],
  [3, 0, [0, 1, 3]],
])('A5: choice %d scores %d, and what looks the same is marked with it', (place, score, marked) => {
  const choices = ['ping2 guo3', 'ping2 guo3', 'ping2 guo3 shu4', 'ping2guo3'].map(inPinyin);
  const unit = openUnit('A5', { data: { choices, answer: 0 }, accepts: true });
  const radios = screen.getAllByRole('radio');
  fireEvent.click(radios[place] as HTMLElement);
  expect(unit.reported).toEqual([{ score, answer: choices[place] }]);
  expect(radios.flatMap((radio, i) => (radio.ariaChecked === 'true' ? [i] : []))).toEqual(marked);
});

test.each([
  [0, ['ma3.mp3']],
  [1, []],
] as const)('A5: what is picked in mode %d is heard: %j', (mode, heard) => {
  const unit = openUnit('A5', { data: { choices: ['ma1', 'ma3'].map(inPinyin), answer: 0 }, mode });
  unit.tap('mǎ');
  expect(unit.sounds.started).toEqual(heard);
});

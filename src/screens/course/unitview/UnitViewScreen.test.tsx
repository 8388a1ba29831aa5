import { screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { openScreen } from '../../../../test/openScreen';
import { answer, isThere, press, standInForExercises, unit } from '../../../../test/standInExercise';
import { UnitViewScreen } from './UnitViewScreen';

test('each judged answer gets a word; the eye comes with the third wrong one and stays', async () => {
  standInForExercises();
  await openScreen(UnitViewScreen, { navParams: { unit: unit('A') } });
  answer({});
  answer({ score: null, answer: 'said' });
  expect(isThere('Ok')).toBe(false);
  answer({ score: 0, answer: ['<a>'] }, 3);
  expect(isThere('Your answer (["<a>"]) is not right. Please try again!')).toBe(true);
  press('Ok');
  answer({ score: '0.50' }, 4);
  expect(isThere('Your answer is right.')).toBe(true);
  press('Ok');
  expect(screen.getByLabelText('Right answer')).toBeTruthy();
});

test('what is judged while the student is in a chat gets its word when he is back', async () => {
  standInForExercises();
  const { cover } = await openScreen(UnitViewScreen, { navParams: { unit: unit('A') } });
  await cover(true);
  answer({ score: 1 });
  expect(isThere('Your answer is right.')).toBe(false);
  await cover(false);
  expect(isThere('Your answer is right.')).toBe(true);
});

test('without an exercise there is a notice and a way back', async () => {
  await openScreen(UnitViewScreen);
  expect(isThere("This exercise can't be shown here.")).toBe(true);
  expect(isThere('ā')).toBe(false);
  expect(screen.getByLabelText('Back')).toBeTruthy();
});

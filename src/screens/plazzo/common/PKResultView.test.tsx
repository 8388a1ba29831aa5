import { fireEvent, render, within } from '@testing-library/react';
import { expect, test } from 'vitest';

import type { PKError, PKSide } from '#/services/rooms/types';
import { hearSounds } from '../../../../test/hearSounds';
import { PKResultView } from './PKResultView';

const node = { op: 'M', i: 0, letter: '好', from: '好', to: '好' } as const;
const error = (sentenceIndex: number, more: Partial<PKError> = {}): PKError => ({
  ...{ dialogIndex: 0, sentenceIndex, chars: `好${sentenceIndex}`, totalChars: 2 },
  ...{ audioPath: `~/fs/model${sentenceIndex}.mp3`, audioUrl: `~/fs/own${sentenceIndex}.wav` },
  ...more,
});
const show = (mia: Partial<PKSide>, jun: Partial<PKSide> = {}) =>
  render(
    <PKResultView
      result={{
        user1: { name: 'Mia', score: 0, ...mia },
        user2: { name: 'Jun', score: 0, ...jun },
        audioRateOfRobot: 0.8,
      }}
      onClose={() => {}}
    />,
  );

test.each([
  [{ score: 9, errors: null }, { score: 10 }, 'WIN', 'Perfect'],
  [{ score: 10, errors: [error(0)] }, { score: 10 }, 'DRAW', '1/1'],
  [{ giveup: true, errors: [error(0)] }, { score: 1 }, 'WIN', 'Throw in the sponge has no score!'],
])('%o against %o: %s, and Mia reads "%s"', (mia, jun, outcome, text) => {
  const { getByText, getAllByText } = show(mia, jun);
  getByText(outcome);
  getAllByText(text);
});

test('what cost points can be heard, one voice at a time', () => {
  const sounds = hearSounds();
  const { getByText, unmount } = show({
    errors: [error(0, { deductScore: -4, nodeArray: [node] }), error(1)],
  });
  const buttons = (badge: string) => {
    const card = getByText(badge).parentElement?.parentElement as HTMLElement;
    return within(card).getAllByRole('button');
  };
  getByText('-4');
  getByText('-0');
  const [model, own] = buttons('1/2');
  // Nothing was understood: the recording isn't offered.
  expect(buttons('2/2')).toHaveLength(1);
  for (const button of [model, own]) fireEvent.click(button as HTMLElement);
  expect([sounds.started, sounds.playing]).toEqual([['model0.mp3', 'own0.wav'], ['own0.wav']]);
  unmount();
  expect(sounds.playing).toEqual([]);
});

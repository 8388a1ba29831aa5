import { fireEvent, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { i18n } from '#/translations';
import { hearSounds } from '../../../../test/hearSounds';
import { type Answers, openScreen, Refusal } from '../../../../test/openScreen';
import { HomeworkHistoryScreen } from './HomeworkHistoryScreen';

const LOAD = '/mobile/homework/unit/loadscreenview';
const REPLY = '/mobile/homework/unit/replyunit';
const RESULT = '/mobile/homework/practiceresult/loadscreenview';

const sentence = (text: string) => ({ chars: [...text], words: [{ chars: [...text] }], audioPath: '' });
const written = {
  unitType: 'PSDA1',
  data: JSON.stringify({ title: {}, singleUnits: [{ question: sentence('你要什么') }] }),
  childUnitIndex: 0,
  answer: '"我要茶"',
  isSubjective: true,
  score: 0.856,
};
const spoken = (text: string) => ({
  unitType: 'POKA3',
  data: JSON.stringify({ content: sentence(text), singleUnits: [{ content: sentence(text) }] }),
  answer: JSON.stringify({ chars: text }),
  files: null,
  score: 0,
});

async function open(type: number, units?: object[], answers: Answers = {}) {
  const sent = units?.map((unit, i) => ({ userHomeworkUnitId: `${i + 1}`, homeworkUnitId: 'same', ...unit }));
  const opened = await openScreen(HomeworkHistoryScreen, {
    routeName: 'screens.homework.homeworkhistory',
    navParams: { type, userHomeworkId: 'u' },
    answers: {
      [LOAD]: units ? { userHomeworkDetails: { units: sent } } : {},
      [REPLY]: {},
      [RESULT]: ({ userHomeworkUnitId }: { userHomeworkUnitId: string }) => ({
        userHomeworkUnit: sent?.find((unit) => unit.userHomeworkUnitId === userHomeworkUnitId),
      }),
      ...answers,
    },
  });
  const { settle, calls } = opened;
  await settle();
  return {
    ...opened,
    press: async (...names: string[]) => {
      for (const name of names) {
        fireEvent.click(screen.getByRole('button', { name }));
        await settle();
      }
    },
    seen: () => calls.filter(({ path }) => path === REPLY).map(({ fields }) => fields.userHomeworkUnitId),
  };
}

beforeEach(() => i18n.changeLanguage('en'));

test('a reply counts as seen once, also on a slow line; one that failed is told again', async () => {
  let isRefused = true;
  const { press, seen } = await open(1, [written, written, written], {
    [REPLY]: ({ userHomeworkUnitId }: { userHomeworkUnitId: string }) => {
      if (userHomeworkUnitId === '2') return new Promise(() => {});
      if (userHomeworkUnitId === '3' && isRefused) throw new Refusal(5, 'Busy.');
    },
  });
  await press('NEXT', 'PREVIOUS', 'NEXT');
  expect(seen()).toEqual(['1', '2']);
  await press('NEXT');
  screen.getByText('Failed to update historical status. Reason: Busy. Code:5');
  isRefused = false;
  await press('PREVIOUS', 'NEXT', 'PREVIOUS', 'NEXT');
  expect(seen()).toEqual(['1', '2', '3', '3']);
});

test.each([
  [0.856, true, 'Score: 86'],
  [0, true, 'Score: 0'],
  [null, true, null],
  [1, false, null],
])('a score of %s, given by a teacher: %s, reads %s', async (score, isSubjective, text) => {
  // What can't be read is as good as not there.
  await open(3, [{ ...written, score, isSubjective, comments: '{"comments":' }]);
  expect(screen.queryByText(/^Score/)?.textContent ?? null).toBe(text);
  expect(screen.queryByText('Text Comments')).toBeNull();
});

test.each([
  ['a free answer that has no score', null, true],
  ['an exercise that the app has judged', 1, false],
])('what a teacher has said of %s is there, without a score', async (_, score, isSubjective) => {
  const unit = { ...written, score, isSubjective };
  const { press } = await open(1, [
    { ...unit, comments: '{"comments":"Well done."}' },
    { ...unit, comments: '{"audioPath":"~/voice.mp3"}' },
  ]);
  await press('Text Comments');
  screen.getByText('Well done.');
  await press('Back', 'NEXT');
  screen.getByRole('button', { name: 'Audio Comments' });
  expect(screen.queryByText(/^Score/)).toBeNull();
});

test('the teacher’s voice, words and strokes come with the answer, and the voice ends with its page', async () => {
  const sounds = hearSounds();
  const comments = {
    comments: 'Well done.',
    audioPath: '~/voice.mp3',
    unitScreenShot: { width: 300, height: 200, uri: { background: '~/a.png', handwrite: '~/b.png' } },
  };
  const drawn = { ...comments, unitScreenShot: { ...comments.unitScreenShot, handwriteExistence: true } };
  const { press } = await open(3, [
    { ...written, comments: JSON.stringify(drawn) },
    { ...written, comments: JSON.stringify(comments) },
    { ...written, comments: JSON.stringify({ unitScreenShot: { handwriteExistence: true } }) },
  ]);
  expect(screen.queryByText('我要茶')).toBeNull();
  fireEvent.click(screen.getByRole('tab', { name: 'Original' }));
  screen.getByText('我要茶');
  await press('Text Comments');
  screen.getByText('Well done.');
  await press('Back', 'Audio Comments');
  expect(sounds.playing).toEqual(['voice.mp3']);
  await press('NEXT');
  expect(sounds.playing).toEqual([]);
  expect(screen.queryByRole('tab')).toBeNull();
  // A drawing that has got lost takes nothing away.
  await press('NEXT');
  screen.getByText('我要茶');
});

test('each spoken answer shows its own result; the cross closes an opened question first', async () => {
  const navigate = vi.spyOn(NavigationService, 'navigateToPage').mockReturnValue();
  const { press, seen } = await open(3, [spoken('你好'), spoken('再见')]);
  screen.getByText('好');
  await press('NEXT');
  screen.getByText('见');
  expect(screen.queryByText('好')).toBeNull();
  await press('Topic');
  expect(screen.queryByText('Practice Result')).toBeNull();
  await press('Result');
  screen.getByText('Practice Result');
  await press('Topic', 'Back');
  screen.getByText('Practice Result');
  expect(navigate).not.toHaveBeenCalled();
  await press('Back');
  expect(navigate).toHaveBeenCalledWith(expect.anything(), 'screens.homework.newlist', { activeTab: 1 });
  expect(seen()).toEqual([]);
});

test('without units replies go back at once; a finished homework says so and stays', async () => {
  const back = vi.spyOn(NavigationService, 'goBack').mockReturnValue(undefined);
  await open(3);
  screen.getByText(/There is no qualified record/);
  expect(back).not.toHaveBeenCalled();
  await open(1, []);
  expect(back).toHaveBeenCalledOnce();
});

test('a notice that is tapped while past answers show opens the replies in their place', async () => {
  const { changeParams, press, seen } = await open(3, [written, written]);
  await press('NEXT');
  await changeParams({ type: 1 });
  screen.getByText('Progress:1/2');
  expect(seen()).toEqual(['1']);
});

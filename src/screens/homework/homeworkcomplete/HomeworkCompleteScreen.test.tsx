import { fireEvent, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import type { ReportParams } from '#/navigation/params';
import { i18n } from '#/translations';
import { openScreen } from '../../../../test/openScreen';
import { HomeworkCompleteScreen } from './HomeworkCompleteScreen';

async function open(navParams: ReportParams) {
  await i18n.changeLanguage('en');
  const { store, settle, container } = await openScreen(HomeworkCompleteScreen, { navParams });
  return {
    text: container.textContent,
    leave: async () => {
      fireEvent.click(screen.getByText('Complete'));
      await settle();
      const { appNav, mainNav } = store.getState();
      const { routeName } = appNav.routes.at(-1) ?? {};
      return routeName === 'navigators.main' ? mainNav.routes[mainNav.index]?.routeName : routeName;
    },
  };
}

const report = { name: 'First words', offline: false, totalUnitCount: 7, subjectiveUnitCount: 0 };
const CONGRATULATION = 'Congratulation! You have completed the current homework.';

test.each<[string, ReportParams, string, string]>([
  [
    'figures',
    { ...report, avgScore: 0.857 },
    `Study ReportFirst wordsNumber of questions: 786%Accuracy${CONGRATULATION}Complete`,
    'screens.homework.newlist',
  ],
  [
    'no score',
    { ...report, avgScore: null },
    `Study ReportFirst wordsNumber of questions: 7${CONGRATULATION}Complete`,
    'screens.homework.newlist',
  ],
  [
    'answers for a teacher',
    { ...report, subjectiveUnitCount: 2, avgScore: 0.5 },
    `Study ReportFirst words${CONGRATULATION} Your homework has been submitted, and please pay attention to the updating in Reply tab.Complete`,
    'screens.homework.newlist',
  ],
  [
    'no network',
    { ...report, offline: true },
    `Study ReportFirst words${CONGRATULATION} Because you are in the offline mode, we will submit your homework when network become available.Complete`,
    'screens.offline.offlineHomeworkList',
  ],
  [
    'a review',
    { type: 2 },
    'Congratulation! You have completed all the review questions.Complete',
    'screens.homework.default',
  ],
])('tells of %s and leads on', async (_, params, text, next) => {
  const opened = await open(params);
  expect(opened.text?.replace(/\p{Co}/gu, '')).toBe(text);
  expect(await opened.leave()).toBe(next);
});

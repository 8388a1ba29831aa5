import { fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';

import { addDays, today } from '#/common/utils/days';
import { i18n } from '#/translations';
import { openScreen } from '../../../../test/openScreen';
import { StatsScreen } from './StatsScreen';

test('the charts change with the answer, and only the latest range counts', async () => {
  await i18n.changeLanguage('en');
  const answers: ((data: unknown) => void)[] = [];
  const opened = await openScreen(StatsScreen, {
    answers: {
      '/mobile/me/stats/loadscreenview': () => new Promise((resolve) => answers.push(resolve)),
    },
  });
  const study = (studyPage: number) => ({
    userLearnedUnitList: [
      {
        studyDate: today().replaceAll('-', '/'),
        studyTime: 5,
        studyPage,
        rightCount: 1,
        scoreCount: 1,
      },
    ],
  });
  const apply = async (startOn: string) => {
    fireEvent.change(opened.getByLabelText('Start Date'), { target: { value: startOn } });
    fireEvent.click(opened.getByText('Apply'));
    await opened.settle();
  };
  answers[0]?.(study(11));
  await opened.settle();
  opened.getByText('11');
  await apply(addDays(today(), -1));
  opened.getByText('11');
  await apply(today());
  answers[2]?.(study(33));
  answers[1]?.(study(22));
  await opened.settle();
  opened.getByText('33');
  const { startDate, endDate } = opened.calls.at(-1)?.fields.searchVO ?? {};
  expect(startDate).toBe(endDate);
  expect(startDate).toMatch(/^\d{4}\/[1-9]\d?\/[1-9]\d?$/);

  fireEvent.change(opened.getByLabelText('End Date'), { target: { value: '2020-01-01' } });
  fireEvent.click(opened.getByText('Apply'));
  await opened.settle();
  expect(opened.calls).toHaveLength(3);
});

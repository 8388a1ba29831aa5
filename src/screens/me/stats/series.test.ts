import { expect, test } from 'vitest';

import { getMonthDate, getWeekDate, seriesOf, wordDuration } from './series';

test.each([
  ['a Monday', '2020-03-02', '2020-03-09', ['03-02 03-08', '03-09 03-15']],
  ['within a week', '2020-03-05', '2020-03-05', ['03-05 03-08']],
  ['a Sunday', '2020-03-08', '2020-03-10', ['03-08 03-08', '03-09 03-15']],
  ['New Year', '2020-12-28', '2021-01-04', ['12-28 01-03', '01-04 01-10']],
  // Clocks go forward within it, in some places.
  ['a long range', '2026-03-23', '2026-04-05', ['03-23 03-29', '03-30 04-05']],
])('weeks run from Monday to Sunday: %s', (_, startOn, endOn, names) => {
  expect(getWeekDate({ startOn, endOn }).map(({ name }) => name.replace('\n', ' '))).toEqual(names);
});

test('all months that a range touches', () => {
  const months = getMonthDate({ startOn: '2019-12-31', endOn: '2020-03-01' });
  expect(months.map(({ name }) => name)).toEqual(['2019/12', '2020/01', '2020/02', '2020/03']);
  expect(months[2]).toMatchObject({ startOn: '2020-02-01', endOn: '2020-02-29' });
});

test('adds up what was done, figures as texts too', () => {
  const day = { studyTime: '3600', studyPage: 2, rightCount: 1, scoreCount: '3' };
  const days = [
    { ...day, studyDate: '2020/03/08' },
    { ...day, studyDate: '2020/03/05', rightCount: 0 },
    { ...day, studyDate: '2020/03/09', scoreCount: 0 },
  ];
  const {
    times,
    pages,
    days: counts,
    accuracys,
  } = seriesOf(days, getWeekDate({ startOn: '2020-03-02', endOn: '2020-03-16' }));
  expect(times.map(({ label }) => label)).toEqual(['2h0s', '60mins0s', '0s']);
  expect(pages.map(({ y }) => y)).toEqual([4, 2, 0]);
  expect(counts.map(({ label }) => label)).toEqual(['2', '1', '0']);
  expect(accuracys.map(({ y, label }) => [y, label])).toEqual([
    [0.1667, '16.67%'],
    [0, '0'],
    [0, '0'],
  ]);
});

test.each([
  [0, '0s'],
  [60, '60s'],
  [61, '1mins1s'],
  [3660, '1h1mins0s'],
  [7200, '2h0s'],
])('%i seconds are %s', (seconds, words) => {
  expect(wordDuration(seconds)).toBe(words);
});

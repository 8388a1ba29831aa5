import { fireEvent, render } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { i18n } from '#/translations';
import { HistoryPreviewScreen } from './HistoryPreviewScreen';

const open = (avgScore?: number | null) => {
  const userhomework = { userHomeworkId: 'u', name: 'At the station', totalUnitCount: 14, avgScore };
  const navigation = { state: { params: { navParams: { userhomework } } } };
  return render(<HistoryPreviewScreen navigation={navigation as never} />);
};

beforeEach(() => i18n.changeLanguage('en'));

test.each([
  [null, '- -Undetermined', undefined],
  [undefined, '- -Undetermined', undefined],
  [0.004, '0%Accuracy', undefined],
  [0.005, '1%Accuracy', '85px'],
  [1, '100%Accuracy', '0px'],
])('a score of %s reads "%s" and fills the disc from %s down', (avgScore, text, top) => {
  const disc = open(avgScore).getByText(/%|- -/).parentElement;
  expect(disc?.textContent).toBe(text);
  const filling = disc?.firstElementChild as HTMLElement | undefined;
  expect(filling?.style.top || undefined).toBe(top);
});

test('leads to the exercises, and back to the history', () => {
  const navigate = vi.spyOn(NavigationService, 'navigateToPage').mockReturnValue();
  const { getByRole } = open(1);
  fireEvent.click(getByRole('button', { name: 'Check' }));
  fireEvent.click(getByRole('button', { name: 'Back' }));
  expect(navigate.mock.calls.map(([, ...to]) => to)).toEqual([
    ['screens.homework.homeworkhistory', { userHomeworkId: 'u', type: 3 }],
    ['screens.homework.newlist', { activeTab: 1 }],
  ]);
});

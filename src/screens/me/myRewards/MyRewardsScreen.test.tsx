import { act, fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';

import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import type { SearchVO } from './MyRewardsApi';
import { MyRewardsScreen } from './MyRewardsScreen';

const pageOf = (name: string, totalCount: number, pageIndex = 1) => ({
  pagedMyRewards: {
    totalCount,
    myRewardList: Array.from({ length: Math.min(10, totalCount - 10 * (pageIndex - 1)) }, (_, i) => ({
      rewardCycle: 1,
      rewardData: `${name} ${10 * (pageIndex - 1) + i + 1}`,
      addedOn: 'May 1',
    })),
  },
});

test('pages follow each other, each filter has its own, and what fails can be asked for again', async () => {
  await i18n.changeLanguage('en');
  let answer = async ({ rewardCycle, pageIndex }: SearchVO): Promise<unknown> =>
    pageOf(rewardCycle || 'any', 12, pageIndex);
  const opened = await openScreen(MyRewardsScreen, {
    answers: {
      '/mobile/me/myrewards/loadscreenview': pageOf('any', 12),
      '/mobile/me/myrewards/loadmorerewards': ({ searchVO }: { searchVO: SearchVO }) => answer(searchVO),
    },
  });
  const { _onEndReached: seeEnd, _handleSearch: filter } = opened.screen as unknown as {
    _onEndReached: () => void;
    _handleSearch: (rewardCycle: string) => void;
  };
  const prizes = () =>
    opened.screen.props.localState.myRewardList.map((each: { rewardData: string }) => each.rewardData);
  const asked = () =>
    opened.calls.slice(1).map(({ fields }) => `${fields.searchVO.rewardCycle}/${fields.searchVO.pageIndex}`);
  const refusing = answer;

  answer = async () => {
    throw new Refusal(5, 'Busy.');
  };
  act(seeEnd);
  await opened.settle();
  opened.getByText('Busy.');
  act(() => filter('3'));
  await opened.settle();
  // The rewards of the filter before are back.
  opened.getByText('Prize: any 10');
  opened.getByText('All');

  answer = refusing;
  fireEvent.click(opened.getByText('Reload'));
  act(seeEnd);
  await opened.settle();
  expect(prizes()).toHaveLength(12);
  expect(prizes().at(-1)).toBe('any 12');
  expect(asked()).toEqual(['/2', '3/1', '/2']);

  // The first answer comes after the one to a later question.
  let late = () => {};
  answer = (search) =>
    new Promise((resolve) => {
      late = () => resolve(refusing(search));
    });
  act(() => filter('1'));
  await opened.settle();
  const first = late;
  answer = refusing;
  act(() => filter('2'));
  await opened.settle();
  first();
  await opened.settle();
  expect(prizes()[0]).toBe('2 1');
  opened.getByText('Every Month');
});

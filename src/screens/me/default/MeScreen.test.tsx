import { act } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';

import { accountSteps } from '#/services/user/account';
import type { Step } from '#/store/step';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { MeScreen } from './MeScreen';

const LOAD = '/mobile/me/usersetting/load';
const userDetail = {
  firstName: 'Mia',
  lastName: 'Berg',
  email: 'mia@a.test',
  icon: { isUseAvatar: true, avatarName: 'M', photo: '~/old.png' },
};

beforeEach(() => i18n.changeLanguage('en'));

test('shows at once what the account settings change', async () => {
  let load = (_: unknown) => {};
  const answer = () =>
    new Promise((resolve) => {
      load = resolve;
    });
  const opened = await openScreen(MeScreen, { answers: { [LOAD]: answer } });
  const tell = ({ SUCCESS: type, ASYNC: parentType }: Step, fields: object) =>
    act(() => void opened.store.dispatch({ type, parentType, ...fields }));
  const { changeName, changeMemberPhoto, linkEmail } = accountSteps;
  tell(changeName, { firstName: 'Too early' });
  load({ userDetail });
  await opened.settle();
  opened.getByText('Mia Berg');

  tell(changeName, { firstName: 'Lena Sophie', lastName: undefined });
  opened.getByText('Lena Sophie Berg');
  opened.getByText('LS');
  tell(linkEmail, { email: 'lena@a.test' });
  opened.getByText('lena@a.test');
  tell(changeMemberPhoto, { newPhoto: '~/new.png' });
  expect(opened.container.querySelector('img')?.src).toMatch(/new.png$/);
});

test('a failed load leaves the ways on open, and is made up for by the tab’s button', async () => {
  let answer: () => unknown = () => {
    throw new Refusal(5, 'Busy.');
  };
  const opened = await openScreen(MeScreen, { answers: { [LOAD]: () => answer() } });
  opened.getByText(/Page load failed/);
  opened.getByText('Account Settings');
  const pressTab = () => {
    const { reQuery } = opened.screen.props.navigation.state.params as { reQuery: () => void };
    act(reQuery);
    return opened.settle();
  };
  const refuse = answer;
  answer = () => ({ userDetail });
  await pressTab();
  opened.getByText('Mia Berg');
  expect(opened.queryByText(/Page load failed/)).toBeNull();
  answer = refuse;
  await pressTab();
  opened.getByText('Busy.');
  opened.getByText('Mia Berg');
});

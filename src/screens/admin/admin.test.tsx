import { fireEvent } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../test/openScreen';
import { ManageUsersScreen } from './manageUsers/ManageUsersScreen';
import { UserDetailsScreen } from './userDetails/UserDetailsScreen';

beforeEach(() => i18n.changeLanguage('en'));

test('a search lists whom it finds; an empty one changes nothing', async () => {
  const found = [{ id: '1', fullName: 'Li Na', email: 'li@b' }];
  const opened = await openScreen(ManageUsersScreen, {
    answers: { '/mobile/admin/getusers': ({ email }: { email: string }) => (email === 'li' ? found : []) },
  });
  const search = (text: string) => {
    const input = opened.getByPlaceholderText('Please enter an email');
    fireEvent.change(input, { target: { value: text } });
    fireEvent.keyDown(input, { key: 'Enter' });
  };
  const nobody = "There's no matched user!";
  search('li');
  expect(opened.queryByText(nobody)).toBeNull();
  await opened.settle();
  search('');
  opened.getByText('Li Na');
  search('x');
  await opened.settle();
  opened.getByText(nobody);
  expect(opened.calls.map(({ fields }) => fields.email)).toEqual(['li', 'x']);
});

test('of two searches the later one counts, whichever is answered first', async () => {
  const answers: Record<string, (found: object[]) => void> = {};
  const opened = await openScreen(ManageUsersScreen, {
    answers: {
      '/mobile/admin/getusers': ({ email }: { email: string }) =>
        new Promise((resolve) => {
          answers[email] = resolve;
        }),
    },
  });
  for (const email of ['li', 'lin']) opened.screen.props.searchUsersAsync({ email });
  await opened.settle();
  answers.lin?.([{ id: '2', fullName: 'Lin' }]);
  answers.li?.([{ id: '1', fullName: 'Li Na' }]);
  await opened.settle();
  opened.getByText('Lin');
});

test('an administrator goes on as the user and keeps the way back; a refusal changes nothing', async () => {
  let answer: () => unknown = () => {
    throw new Refusal(1, 'Not today.');
  };
  const opened = await openScreen(UserDetailsScreen, {
    userId: 'admin',
    navParams: { id: 'u1', name: 'Li Na' },
    answers: { '/mobile/app/loadscreenview': {}, '/mobile/admin/loginUser': () => answer() },
  });
  const { session } = opened.store.getState();
  Object.assign(session, { superAdmin: true });
  const login = async () => {
    fireEvent.click(opened.getByText('LOGIN'));
    await opened.settle();
  };
  await login();
  await opened.findByText('Not today.');
  expect(opened.store.getState().session.userId).toBe('admin');

  answer = () => ({ user: { id: 'u1' }, authorization: { accessToken: 'a' } });
  await login();
  expect(opened.store.getState().session).toMatchObject({
    userId: 'u1',
    isLoginFromSuperAdmin: true,
    superAdminBackupData: { userId: 'admin' },
  });
  expect(NavigationService.getCurrentScreenRouterName()).toBe('navigators.main');
});

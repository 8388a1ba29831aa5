import { act, fireEvent, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { CODES } from '#/common/Constants';
import { toastHost } from '#/components/ui/ToastHost';
import { NavigationService } from '#/navigation/NavigationService';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { i18n } from '#/translations';
import { type Answers, noNetwork, openScreen, Refusal } from '../../../../test/openScreen';
import { SettingScreen } from './SettingScreen';

const userDetail = {
  firstName: 'Mia',
  lastName: 'Berg',
  fullName: 'Mia Berg',
  reportEmails: 'mama@home.com;papa@home.com;mama@home.com',
  icon: { isUseAvatar: true, avatarName: 'M' },
  isWechatLinked: true,
};
const refuse = (code = 5) => {
  throw new Refusal(code, 'Not today.');
};

async function open(answers: Answers = {}) {
  const opened = await openScreen(SettingScreen, {
    answers: { '/mobile/me/usersetting/load': { userDetail }, ...answers },
  });
  const sentTo = (path: string) =>
    opened.calls.filter((call) => call.path === path).map(({ fields }) => fields);
  /** What lies above the rest comes last. */
  const press = async (text: string) => {
    fireEvent.click(opened.getAllByText(text).at(-1) as HTMLElement);
    await opened.settle();
  };
  const turn = async (name: string) => {
    fireEvent.click(opened.getByLabelText(name));
    await opened.settle();
  };
  return { ...opened, sentTo, press, turn };
}

beforeEach(() => i18n.changeLanguage('en'));

test('a refused name gives way to the one before, and can be tried again', async () => {
  const path = '/mobile/me/usersetting/changename';
  let answer: () => unknown = refuse;
  const { getByLabelText, getByText, getAllByText, queryByText, settle, sentTo } = await open({
    [path]: () => answer(),
  });
  const field = getByLabelText('Name') as HTMLInputElement;
  const leaveWith = async (name: string) => {
    fireEvent.change(field, { target: { value: name } });
    fireEvent.blur(field);
    await settle();
  };
  await leaveWith('Lena');
  getByText('Name modification failed. Reason: Not today. Code:5');
  expect(field.value).toBe('Mia');
  getByText('M');
  fireEvent.blur(field);

  answer = () => null;
  for (const name of ['Lena ', 'Lena  ']) await leaveWith(name);
  expect(sentTo(path)).toEqual([{ firstName: 'Lena' }, { firstName: 'Lena' }]);
  expect(field.value).toBe('Lena');
  getByText('L');

  for (const [name, problem] of [
    ['', 'Please input valid name'],
    [' ', 'Name cannot be spaces'],
    ['L'.repeat(21), 'Length of name should less than 20 letters'],
  ] as const) {
    await leaveWith(name);
    getAllByText(problem);
    fireEvent.change(field, { target: { value: 'Le' } });
    expect(queryByText(problem)).toBeNull();
  }
  await leaveWith(`${'L'.repeat(20)} `);
  expect(sentTo(path)).toHaveLength(3);
});

test('a name that is being typed is saved when the screen is left', async () => {
  const path = '/mobile/me/usersetting/changename';
  const { getByLabelText, unmount, sentTo } = await open({ [path]: null });
  fireEvent.change(getByLabelText('Name'), { target: { value: 'Lena' } });
  unmount();
  expect(sentTo(path)).toEqual([{ firstName: 'Lena' }]);
});

test('without a network the way to the homework on the device stays open', async () => {
  const path = '/mobile/me/usersetting/load';
  const opened = await open({
    [path]: () => {
      throw noNetwork;
    },
  });
  await opened.press('Reload');
  opened.getByText(/Network not available/);
  expect(opened.sentTo(path)).toHaveLength(2);
  await opened.press('Offline Home');
  expect(NavigationService.getCurrentScreenRouterName()).toBe('screens.offline.offlineManageHome');
});

test('a photo that is refused, or that nobody has kept, gives way to the last one that the service took', async () => {
  const uploads = [{ virtualPath: '~/fs/one.png' }, { virtualPath: '~/fs/two.png' }, null];
  const { screen, settle, container, getByText } = await open({
    '/common/file/upload': () => uploads.shift(),
    '/mobile/me/usersetting/changephoto': ({ photoUrl }: { photoUrl: string }) =>
      photoUrl.includes('two') && refuse(),
  });
  for (const name of ['one.png', 'two.png', 'three.png']) {
    act(() => screen.props.uploadImageToServerAsync({ uri: 'blob:', name, type: 'image/png' }));
    await settle();
    await settle();
    expect(container.querySelector('img')?.src).toMatch(/one.png$/);
  }
  getByText('Avatar modification failed. Reason: Not today. Code:5');
});

test('one list of the parents’ addresses is on its way at a time', async () => {
  const path = '/mobile/me/editreportmail/savereportmail';
  let finish = (_: unknown) => {};
  const { getByPlaceholderText, getByText, queryByText, settle, press, sentTo } = await open({
    [path]: () =>
      new Promise((resolve) => {
        finish = resolve;
      }),
  });
  await press('Parents Email');
  const type = (text: string) =>
    fireEvent.change(getByPlaceholderText('Please input parent email...'), { target: { value: text } });
  const list = (...emails: string[]) => ({ saveVO: { userId: 'student', email: emails.join(';') } });

  // As it is copied from a page. A plain blank behind an address goes by itself in browsers.
  type('oma@home.com\u00a0');
  await press('Save');
  type('opa@home.com');
  await press('Save');
  await press('Delete');
  expect(queryByText('oma@home.com')).toBeNull();
  finish(null);
  await settle();
  getByText('oma@home.com');
  await press('Save');
  finish(null);
  await settle();
  const all = ['mama@home.com', 'papa@home.com', 'oma@home.com', 'opa@home.com'];
  expect(sentTo(path)).toEqual([list(...all.slice(0, 3)), list(...all)]);

  const repeated = 'This parent email is already added.';
  await press('oma@home.com');
  fireEvent.keyDown(getByPlaceholderText('Please input parent email...'), { key: 'Enter' });
  getByText('oma@home.com');
  expect(queryByText(repeated)).toBeNull();
  type('oma@home.com');
  await press('Save');
  getByText(repeated);
  expect(sentTo(path)).toHaveLength(2);
  type('oma@home.co');
  expect(queryByText(repeated)).toBeNull();
});

test('a list of addresses that is refused once its dialog is closed is told about on the page', async () => {
  let answer = (_: unknown) => {};
  const { getByRole, getByText, queryByRole, settle, press } = await open({
    '/mobile/me/editreportmail/savereportmail': () =>
      new Promise((_, reject) => {
        answer = reject;
      }),
  });
  await press('Parents Email');
  await press('Delete');
  fireEvent.click(within(getByRole('dialog')).getByLabelText('Back'));
  await vi.waitFor(() => expect(queryByRole('dialog')).toBeNull());
  answer(new Refusal(5, 'Not today.'));
  await settle();
  const message = getByText('Not today.');
  await press('Parents Email');
  expect(message.isConnected).toBe(false);
});

test('an address that is refused comes back to where it was written, unless something else is there now', async () => {
  let refuseList = () => {};
  const { getByPlaceholderText, settle, press, sentTo } = await open({
    '/mobile/me/editreportmail/savereportmail': () =>
      new Promise((_, reject) => {
        refuseList = () => reject(new Refusal(5, 'Not today.'));
      }),
  });
  await press('Parents Email');
  const field = () => getByPlaceholderText('Please input parent email...') as HTMLInputElement;
  const type = (value: string) => fireEvent.change(field(), { target: { value } });
  const afterRefusal = async () => {
    refuseList();
    await settle();
    return field().value;
  };
  type('oma@home.com');
  await press('Save');
  expect(await afterRefusal()).toBe('oma@home.com');
  await press('Save');
  type('opa');
  expect(await afterRefusal()).toBe('opa');
  type('');
  await press('Delete');
  expect(await afterRefusal()).toBe('');

  await press('papa@home.com');
  type('papa@home.org');
  await press('Save');
  expect(await afterRefusal()).toBe('papa@home.org');
  // In the field for new ones it would be added beside the old one.
  await press('Save');
  expect(sentTo('/mobile/me/editreportmail/savereportmail').at(-1)).toMatchObject({
    saveVO: { email: 'mama@home.com;papa@home.org' },
  });
});

test('a switch shows at once what is asked for, and what has come of it', async () => {
  let answer: () => unknown = () => refuse(CODES.EXIST_ACCOUNT);
  const { getByLabelText, getByText, turn, sentTo } = await open({
    '/account/linkgoogle': () => answer(),
    '/account/unlinkwechat': refuse,
  });
  const isOn = (name: string) => getByLabelText(name).getAttribute('aria-checked') === 'true';
  await turn('Google');
  getByText(/this account has been linked by other members/);
  expect(isOn('Google')).toBe(false);
  answer = () => new Promise(() => {});
  await turn('Google');
  await turn('Google');
  expect(isOn('Google')).toBe(true);
  expect(sentTo('/account/linkgoogle')).toEqual([{ token: 'google-token' }, { token: 'google-token' }]);

  await turn('Wechat');
  getByText('Failed to unbind wecha. Reason: Not today. Code:5');
  expect(isOn('Wechat')).toBe(true);
});

test('whoever signs out is asked first while own work waits, and who cleans up whosever it is', async () => {
  const { getByText, queryByText, press, store } = await open();
  const question = /^Some work hasn't been sent yet/;
  BackgroundService.addNormalTask('key', 'post', '/x', {}, { userId: 'somebody else' });
  const own = ['key', 'post', '/x', {}] as const;
  BackgroundService.addNormalTask(...own);
  await press('Logout');
  getByText(question);
  await press('Cancel');
  await vi.waitFor(() => expect(queryByText(question)).toBeNull());
  BackgroundService.removeAllTask();
  await press('Cleaning Cached Files');
  getByText(question);
  await press('Cancel');
  await vi.waitFor(() => expect(queryByText(question)).toBeNull());
  expect(BackgroundService.getTaskIds()).toHaveLength(1);
  await press('Cleaning Cached Files');
  await press('Cleaning Cached Files');
  await vi.waitFor(() => getByText('Cleaning successfully!'));
  expect(BackgroundService.getTaskIds()).toEqual([]);

  BackgroundService.addNormalTask('key', 'post', '/x', {}, { userId: 'somebody else' });
  await press('Logout');
  await act(() => vi.waitFor(() => expect(store.getState().session.userId).toBeNull()));
});

test('what comes of a photo or an account is told when the settings have been left, too', async () => {
  const told = vi.spyOn(toastHost, 'show');
  const { screen, unmount, settle, getByLabelText } = await open({
    '/account/unlinkwechat': null,
    '/common/file/upload': { virtualPath: '~/fs/one.png' },
    '/mobile/me/usersetting/changephoto': () => refuse(),
  });
  fireEvent.click(getByLabelText('Wechat'));
  screen.props.uploadImageToServerAsync(
    { uri: 'blob:', name: 'one.png', type: 'image/png' },
    screen.tellAnywhere,
  );
  unmount();
  await settle();
  // A failure that stays as long as on its own screen hides what is needed on another.
  expect(told.mock.calls.map(([{ text, duration }]) => [text, duration])).toEqual([
    ['Unbind success!', 2000],
    ['Avatar modification failed. Reason: Not today. Code:5', 5000],
  ]);
});

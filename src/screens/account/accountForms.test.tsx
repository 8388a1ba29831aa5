import { act, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import type { ApiError } from '#/common/callbacks';
import { ToastHelper } from '#/components/ui/ToastHelper';
import { toastHost } from '#/components/ui/ToastHost';
import { NavigationService } from '#/navigation/NavigationService';
import { system } from '#/platform/system';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { i18n } from '#/translations';
import { type Answers, openScreen, Refusal } from '../../../test/openScreen';
import { BindMailScreen } from './bindMail/BindMailScreen';
import { ForgetPasswordScreen } from './forgetpassword/ForgetPasswordScreen';
import { forgetPassword } from './forgetpassword/reducer';
import { RegisterScreen } from './register/RegisterScreen';

const DIGEST = '509e87a6c45ee0a3c657bf946dd6dc43d7e5502143be195280f279002e70f7d9'; // of "student1"
const address = (length: number) => `${'a'.repeat(length - 2)}@b`;

beforeEach(() => i18n.changeLanguage('en'));

async function openRegister(changes: object, answers: Answers = {}) {
  const opened = await openScreen(RegisterScreen, { userId: null, answers });
  const { accountVO } = opened.screen.props.localState;
  const filled = {
    email: address(49),
    verificationCode: '123456',
    // A keyboard has put blanks behind it.
    firstName: ' Li Na'.padEnd(20),
    password: 'student1',
    confirmPassword: 'student1',
    isCheckedTerm: true,
  };
  act(() => opened.screen.props.changeSettings({ ...accountVO, ...filled, ...changes }));
  return opened;
}

const weak =
  'Please input valid new password. (Need be password with alphanumeric characters and length between 8-14)';
test.each([
  // Each form breaks all rules from its own on, so that the order counts.
  [{ email: '', verificationCode: '', isCheckedTerm: false }, 'Please input valid email!'],
  [{ email: address(50), verificationCode: '' }, 'Length of email should less than 50 letters'],
  [{ verificationCode: '', firstName: '' }, 'Verification code is required.'],
  [{ firstName: '', password: '' }, 'Please input name!'],
  [{ firstName: ' ', password: '' }, 'First name cannot be spaces'],
  [{ firstName: 'x'.repeat(20), password: '' }, 'Length of name should less than 20 letters'],
  [{ password: '', isCheckedTerm: false }, 'Please input password!'],
  [{ password: 'password', isCheckedTerm: false }, weak],
  [{ confirmPassword: undefined, isCheckedTerm: false }, 'Confirm password is not same with new password!'],
  [{ isCheckedTerm: false, reportEmails: 'x' }, 'Please check term first'],
  [{ reportEmails: 'x' }, 'Please input valid parent email!'],
])('a registration with %j is stopped', async (changes, message) => {
  const { getByText, findByText, calls } = await openRegister(changes);
  fireEvent.click(getByText('Register'));
  await findByText(message);
  expect(calls).toEqual([]);
});

test('a registration sends digests in place of the passwords, and signs the new user in', async () => {
  const answer = { user: { id: 'new' }, authorization: { accessToken: 'a' } };
  const { getByText, settle, calls, store } = await openRegister({}, { '/account/register': answer });
  fireEvent.click(getByText('Register'));
  await settle();
  expect(calls[0]?.fields).toMatchObject({
    firstName: ' Li Na',
    password: DIGEST,
    confirmPassword: DIGEST,
    photoServerPath: '',
  });
  expect(store.getState().session.userId).toBe('new');
  await vi.waitFor(() => expect(NavigationService.getCurrentScreenRouterName()).toBe('navigators.main'));
  await vi.waitFor(() => expect(calls.at(-1)?.path).toBe('/default/registerappsubscription'));
});

test.each([
  [{ email: '', verificationCode: '' }, 'Email is required.'],
  [{ email: 'x', verificationCode: '' }, 'Please input valid email address'],
  [{ email: address(51), verificationCode: '' }, 'Email length should be less than 50 letters'],
  [{ email: address(50), verificationCode: '', password: '' }, 'Verification code is required.'],
  [{ password: '', confirmPassword: '' }, 'Password is required.'],
  [{ password: 'weak', confirmPassword: '' }, 'Confirm Password is required.'],
  [
    { password: 'password' },
    'Please input valid new password. (Need be number with letters and length between 8-14)',
  ],
  [{ confirmPassword: 'student2' }, 'Password is not same with the confirmed password.'],
])('a new password with %j is stopped', async (changes, message) => {
  const opened = await openScreen(ForgetPasswordScreen, { userId: null, navParams: { email: 'a@b' } });
  expect(opened.getByDisplayValue('a@b')).toBeTruthy();
  const filled = { verificationCode: '1', password: 'student1', confirmPassword: 'student1' };
  act(() => opened.screen.props.changeSettings({ ...filled, ...changes }));
  fireEvent.click(opened.getByText('Submit'));
  await opened.findByText(message);
  expect(opened.calls).toEqual([]);
});

test.each([
  [{ platform: 1 }, 'Facebook'],
  [{ platform: 2 }, 'Google'],
  [undefined, 'Wechat'],
])('an address that has an account can be linked to the account of %j', async (userScope, platform) => {
  const opened = await openScreen(BindMailScreen, { userId: null, navParams: { userScope } });
  const refused = { code: '1', email: 'a@b', userScope };
  const post = vi.spyOn(ApiClient, 'forcePost').mockImplementation((path, _fields, onSuccess, onFailure) => {
    if (path === '/account/bindemail')
      onFailure?.({ code: 103, message: 'There is one.', data: refused } satisfies ApiError);
    else onSuccess?.({ user: { id: 'old' }, authorization: {} });
  });
  act(() => opened.screen.props.changeSettings({ email: 'a@b', verificationCode: '1' }));
  fireEvent.click(opened.getByText('Submit'));
  await opened.findByText(new RegExp(`bind current ${platform} account`));
  fireEvent.click(opened.getByText('Yes'));
  expect(post.mock.calls.map(([path, fields]) => [path, fields])).toEqual([
    ['/account/bindemail', refused],
    ['/account/linkexistaccount', refused],
  ]);
  expect(opened.store.getState().session.userId).toBe('old');
});

test('a form that is under way isn’t sent again by the return key', async () => {
  const { getByText, getByLabelText, calls } = await openRegister(
    {},
    { '/account/register': new Promise(() => {}) },
  );
  fireEvent.click(getByText('Register'));
  fireEvent.keyDown(getByLabelText('Confirm Password'), { key: 'Enter' });
  expect(calls).toHaveLength(1);
});

test('a message brings the fields of a long form down from under it, but not from somebody who types', async () => {
  const opened = await openRegister({ email: '' });
  const field = opened.getByLabelText('Email');
  const page = opened.container.querySelector<HTMLElement>('[class*=overflowY]') as HTMLElement;
  page.scrollTop = 120;
  act(() => field.focus());
  const isAtTop = async () => {
    act(() => void ToastHelper.danger('Taken.'));
    await act(() => new Promise((done) => setTimeout(done, 150)));
    return page.scrollTop === 0;
  };
  expect(await isAtTop()).toBe(false);
  act(() => field.blur());
  expect(await isAtTop()).toBe(true);
});

// Phones close no alert but by its buttons.
test.runIf(system.isBrowser)('the question about linking goes with its screen', async () => {
  const refused = () => {
    throw new Refusal(103);
  };
  const opened = await openScreen(BindMailScreen, {
    userId: null,
    answers: { '/account/bindemail': refused },
  });
  act(() => opened.screen.props.changeSettings({ email: 'a@b', verificationCode: '1' }));
  fireEvent.click(opened.getByText('Submit'));
  await opened.findByText('Yes');
  opened.unmount();
  await openScreen(ForgetPasswordScreen, { userId: null });
  expect(opened.queryByText('Yes')).toBeNull();
});

test.each([
  ['taken', null, 'Your password reset successfully!', ''],
  ['refused', new Refusal(5, 'Wrong code.'), 'Wrong code.', '123456'],
])(
  'a new password that is %s after its form was left is told all the same',
  async (_, refusal, text, code) => {
    const told = vi.spyOn(toastHost, 'show');
    const answers = {
      '/account/resetpassword': () => {
        if (refusal) throw refusal;
      },
    };
    const opened = await openScreen(ForgetPasswordScreen, { userId: null, answers });
    // As the sign-in does, to which one goes back.
    forgetPassword.reducer.register();
    const filled = { verificationCode: '123456', password: 'student1', confirmPassword: 'student1' };
    act(() => opened.screen.props.changeSettings({ email: 'a@b', ...filled }));
    fireEvent.click(opened.getByText('Submit'));
    opened.unmount();
    const { appNav } = opened.store.getState();
    await opened.settle();
    expect(opened.store.getState().appNav).toBe(appNav);
    expect(told.mock.calls.map(([toast]) => toast.text)).toEqual([text]);
    const { screens } = opened.store.getState();
    expect(screens[forgetPassword.routeName]).toMatchObject({ verificationCode: code });
  },
);

import { act, fireEvent, waitFor } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { NavigationService } from '#/navigation/NavigationService';
import { appLife } from '#/platform/appLife';
import { keyValueStore } from '#/platform/keyValueStore';
import { links } from '#/platform/links';
import { system } from '#/platform/system';
import { i18n } from '#/translations';
import { leaveApp, returnToApp } from '../../../../test/appLife';
import { type Answers, openScreen, Refusal } from '../../../../test/openScreen';
import { LoginScreen } from './LoginScreen';

const DIGEST = '509e87a6c45ee0a3c657bf946dd6dc43d7e5502143be195280f279002e70f7d9'; // of "student1"
const answerFor = (id?: string, language?: string) => ({
  user: id && { id, language },
  authorization: { accessToken: 'a', refreshToken: 'r' },
});
const refuse =
  (...reason: ConstructorParameters<typeof Refusal>) =>
  () => {
    throw new Refusal(...reason);
  };

/** On iPhones the system's own store has asked for consent. */
const asksForConsent = system.os === 'android';

async function open(answers: Answers = {}) {
  const opened = await openScreen(LoginScreen, { userId: null, answers });
  if (asksForConsent) fireEvent.click(opened.getByText('Accept'));
  // The address takes no text in its first moment.
  await act(() => new Promise((done) => void setTimeout(done, 110)));
  const type = (label: string, value: string) =>
    fireEvent.change(opened.getByLabelText(label), { target: { value } });
  return {
    ...opened,
    submit(email: string, password: string) {
      type('Please input your email', email);
      type('Please input password', password);
      fireEvent.click(opened.getByText('Login'));
    },
    press: (name: string) => fireEvent.click(opened.getByLabelText(name)),
  };
}
const expectRoute = (name: string) =>
  waitFor(() => expect(NavigationService.getCurrentScreenRouterName()).toBe(name));

const defaults = { ...AppConfig };
beforeEach(() => i18n.changeLanguage('en'));
afterEach(() => void Object.assign(AppConfig, defaults));

test.each([
  ['', 'student1', 'Please input valid email!'],
  ['student', '', 'Please input valid email!'],
  [`${'s'.repeat(38)}@tovira.test`, '', 'Length of email should less than 50 letters'],
  [`${'s'.repeat(37)}@tovira.test`, '', 'Please input password!'],
])('the form stops "%s" with "%s"', async (email, password, message) => {
  const { submit, findByText, calls } = await open();
  submit(email, password);
  await findByText(message);
  expect(calls).toEqual([]);
});

test('the password leaves as its digest, and the app then speaks the student’s language', async () => {
  const { submit, calls, store } = await open({ '/account/login': answerFor('student', 'zh') });
  submit(' stu dent@tovira.test\n', 'student1');
  await expectRoute('navigators.main');
  expect(calls[0]?.fields).toEqual({ email: 'student@tovira.test', password: DIGEST });
  expect(JSON.stringify(store.getState())).not.toContain('student1');
  await waitFor(() => expect(i18n.language).toBe('zh'));
  expect(await keyValueStore.getItem('LANGUAGE_SETTING')).toBe('"zh"');
});

test.each([
  ['the administrator comes in by password', 'boss', 'boss', 'Login', 'screens.admin.default'],
  ['a social account is never the administrator’s', 'boss', 'boss', 'WeChat', 'navigators.main'],
  ['nobody is the administrator of a school without one', undefined, 'boss', 'Login', 'navigators.main'],
])('%s', async (_, administrator, id, way, route) => {
  AppConfig.ADMIN_USER_ID = administrator;
  const answer = answerFor(id);
  const { submit, press, store } = await open({
    '/account/login': answer,
    '/account/wxlogin?code=wechat-code': answer,
  });
  if (way === 'Login') submit('boss@tovira.test', 'secret');
  else press(way);
  await expectRoute(route);
  expect(store.getState().session.superAdmin).toBe(route === 'screens.admin.default');
});

test('an answer that names no user is a failure, not a sign-in', async () => {
  const { submit, findByText, store } = await open({ '/account/login': answerFor() });
  submit('student@tovira.test', 'student1');
  await findByText('Something went wrong');
  expect(store.getState().session.userId).toBeNull();
});

test('a social account without an address goes on to give one', async () => {
  const userScope = { platform: 2, openId: 'x' };
  const { press } = await open({
    '/account/googlelogin?idtoken=google-token': refuse(-3, 'No address.', userScope),
  });
  press('Google');
  await expectRoute('screens.account.bindMail');
  const route = NavigationService.getCurrentScreenRouterOBJ();
  expect(route?.params).toEqual({ navParams: { userScope } });
});

test('WeChat: the code travels whole, and an answer to another question counts for nothing', async () => {
  const answer = { errCode: 0, code: 'a+b&c=d#e f' };
  const authorize = vi.fn();
  vi.stubGlobal('__platform', { wechat: { authorize } });
  const { press, calls, settle } = await open();
  let earlier = '';
  for (const reply of [
    (state: string) => ({ ...answer, state, errCode: -2 }),
    () => answer,
    () => ({ ...answer, state: earlier }),
    (state: string) => ({ ...answer, state }),
  ]) {
    authorize.mockImplementationOnce((_scope: string, state: string) => reply(state));
    press('WeChat');
    await settle();
    earlier = authorize.mock.lastCall?.[1];
  }
  expect(calls.map((call) => call.path)).toEqual(['/account/wxlogin?code=a%2Bb%26c%3Dd%23e%20f']);
});

test.each([
  [
    'Facebook',
    { facebook: { logIn: () => ({ isCancelled: true }) } },
    'Login with Facebook account cancelled',
  ],
  [
    'Facebook',
    {
      facebook: {
        logIn: () => {
          throw new Error('No way in.');
        },
      },
    },
    'No way in.',
  ],
  [
    'Google',
    {
      google: {
        signIn: () => {
          throw { code: 'cancelled', message: 'x' };
        },
      },
    },
    'link google account cancelled',
  ],
  [
    'Google',
    {
      google: {
        checkPlayServices: () => {
          throw { code: 'other', message: ': x' };
        },
      },
    },
    'Something went wrong: x',
  ],
  ['WeChat', { wechat: { isInstalled: () => false } }, 'WeChat Is Not Installed'],
  [
    'WeChat',
    {
      wechat: {
        authorize: () => {
          throw new Error('x');
        },
      },
    },
    'Wechat: x',
  ],
])('%s fails by itself: one message, no call', async (name, kits, message) => {
  vi.stubGlobal('__platform', kits);
  const { press, findByText, calls, handled } = await open();
  press(name);
  await findByText(message);
  expect([calls, handled]).toEqual([[], []]);
});

test.runIf(system.isBrowser).each([
  ['WeChat', 'WeChat Is Not Installed'],
  ['Facebook', 'Something went wrong'],
  ['Google', 'google play services not available or outdated'],
])('a browser has no %s to sign in to a real school with', async (name, message) => {
  vi.stubGlobal('__DEV__', false);
  const { press, findByText, calls } = await open();
  press(name);
  await findByText(message);
  expect(calls).toEqual([]);
});

test('a second tap opens no second kit; whoever comes back without an answer can try again', async () => {
  const authorize = vi.fn(() => new Promise(() => {}));
  vi.stubGlobal('__platform', { wechat: { authorize } });
  const { press, settle } = await open();
  for (const taps of [1, 2]) {
    press('WeChat');
    press('Google');
    await settle();
    expect(authorize).toHaveBeenCalledTimes(taps);
    leaveApp();
    returnToApp();
  }
});

test.runIf(asksForConsent)(
  'who refuses the terms leaves the app, or stays at the question; their pages are the school’s',
  async () => {
    const exit = vi.spyOn(appLife, 'exit').mockImplementation(() => {});
    const openLink = vi.spyOn(links, 'open').mockResolvedValue();
    const { getByText, queryByText, settle } = await openScreen(LoginScreen, { userId: null });
    AppConfig.DEFAULT_SITE_BASE = 'https://default.test';
    fireEvent.click(getByText('<<User Terms>>'));
    await settle();
    AppConfig.SITE_BASE = 'https://school.test';
    fireEvent.click(getByText('<<Privacy>>'));
    await settle();
    expect(openLink.mock.calls).toEqual([
      ['https://default.test/portal/termscondition'],
      ['https://school.test/portal/privacy'],
    ]);
    fireEvent.click(getByText('Cancel'));
    expect(exit).toHaveBeenCalledOnce();
    expect(queryByText('Accept')).not.toBeNull();
  },
);

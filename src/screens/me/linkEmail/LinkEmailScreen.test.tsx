import { fireEvent } from '@testing-library/react';
import { expect, test } from 'vitest';

import { CODES } from '#/common/Constants';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { LinkEmailScreen } from './LinkEmailScreen';

test('each press says what is missing; the note names the address that got the code', async () => {
  await i18n.changeLanguage('en');
  const isTaken = ({ email }: { email: string }) => {
    if (email === 'taken@a.test') throw new Refusal(CODES.EXIST_ACCOUNT, 'Taken.');
  };
  const opened = await openScreen(LinkEmailScreen, {
    answers: {
      '/mobile/me/usersetting/load': {},
      '/account/sendverifycode': isTaken,
      '/mobile/me/usersetting/changeemail': {},
    },
  });
  const type = (label: string, value: string) =>
    fireEvent.change(opened.getByLabelText(label), { target: { value } });
  const press = async (name: string) => {
    fireEvent.click(opened.getAllByText(name).at(-1) as HTMLElement);
    await opened.settle();
  };
  const [SEND, SUBMIT] = ['Get Verify Code', 'Change Binded Email'];
  for (const [email, button, text] of [
    ['', SEND, 'Email should not be empty!'],
    ['mia', SUBMIT, 'Please input valid email!'],
    [`${'m'.repeat(44)}@a.test`, SEND, 'Email length should less than 50 letters'],
    ['mia@a.test', SUBMIT, 'Verify Code should not be empty!'],
    ['taken@a.test', SEND, /already used by another account/],
  ] as const) {
    type('Enter Email', email);
    await press(button);
    opened.getByText(text);
  }
  type('Enter Email', 'mia @a.test');
  await press(SEND);
  type('Enter Email', 'other@a.test');
  opened.getByText('Mail already sent to mia@a.test, Please Check!');
  type('Enter Verify Code', '1');
  await press(SUBMIT);
  expect(opened.calls.slice(1).map(({ fields }) => fields)).toEqual([
    { email: 'taken@a.test' },
    { email: 'mia@a.test' },
    { email: 'other@a.test', code: '1' },
  ]);
});

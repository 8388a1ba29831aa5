import { act, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import type { Navigation } from '#/navigation/NavigationService';
import { i18n } from '#/translations';
import { openScreen } from '../../../../test/openScreen';
import { CreateConversationScreen } from './CreateConversationScreen';

beforeEach(() => i18n.changeLanguage('en'));

const SEARCH = '/mobile/conversation/searchuser';
const lin = { id: '1', fullName: 'Lin Yue', photo: '', role: 'Teacher' };
const jun = { id: '2', fullName: 'Jun Tan', photo: '~/jun.png', role: 'Student' };
const found = (...userList: object[]) => ({ pagedUser: { userList } });

const host = { onGoBackPress: vi.fn(), onRequestClose: vi.fn() };
const Host = ({ navigation }: { navigation: Navigation }) => (
  <CreateConversationScreen navigation={navigation} isVisible isNew {...host} />
);

async function openPicker(answer: unknown) {
  host.onGoBackPress.mockClear();
  host.onRequestClose.mockClear();
  const opened = await openScreen(Host, { answers: { [SEARCH]: answer } });
  const field = () => opened.getByPlaceholderText('Search');
  return Object.assign(opened, {
    type: (text: string) => fireEvent.change(field(), { target: { value: text } }),
    enter: () => fireEvent.keyDown(field(), { key: 'Enter' }),
    press: (name: string) => fireEvent.click(opened.getByText(name)),
    searches: () => opened.calls.map(({ fields }) => fields.searchVO),
  });
}

test('a pause in typing searches, and so does the return key', async () => {
  const opened = await openPicker(found());
  vi.useFakeTimers();
  const pass = (milliseconds: number) => act(() => vi.advanceTimersByTimeAsync(milliseconds));
  opened.type('li');
  await pass(2000);
  opened.type('lin');
  await pass(900);
  opened.type('lin yue x');
  await pass(900);
  expect(opened.searches()).toEqual([]);
  await pass(200);
  opened.type('li');
  opened.enter();
  await pass(2000);
  opened.type('');
  opened.enter();
  await pass(2000);
  opened.type('林月');
  await pass(2000);
  const page = { pageIndex: 1, pageSize: 20 };
  expect(opened.searches()).toEqual([
    { ...page, firstName: 'lin', lastName: 'yue' },
    { ...page, firstName: 'li' },
    { ...page, firstName: '林月' },
  ]);
});

test('those who were picked are handed over in that order, each once', async () => {
  const opened = await openPicker(found(lin, jun));
  opened.press('Done');
  fireEvent.click(opened.getByText('Ok'));
  expect(host.onGoBackPress).not.toHaveBeenCalled();
  opened.type('x');
  opened.enter();
  await opened.settle();
  const toggle = (name: string) => fireEvent.click(opened.getByRole('checkbox', { name: new RegExp(name) }));
  for (const name of ['Lin', 'Jun', 'Lin', 'Lin']) toggle(name);
  opened.press('Done');
  expect(host.onRequestClose).toHaveBeenCalledTimes(1);
  expect(host.onGoBackPress.mock.calls).toEqual([
    [
      [
        { id: '2', fullName: 'Jun Tan', photo: '~/jun.png' },
        { id: '1', fullName: 'Lin Yue', photo: '' },
      ],
    ],
  ]);
});

test('an answer that comes after a newer search, or after the end, shows nobody', async () => {
  const answers: ((data: object) => void)[] = [];
  const opened = await openPicker(() => new Promise((done) => answers.push(done)));
  for (const text of ['lin', 'jun']) {
    opened.type(text);
    opened.enter();
    await opened.settle();
  }
  answers[1]?.(found(jun));
  await opened.settle();
  answers[0]?.(found(lin));
  await opened.settle();
  expect(opened.getAllByRole('checkbox')).toHaveLength(1);

  opened.enter();
  await opened.settle();
  fireEvent.click(opened.getByLabelText('Back'));
  answers[2]?.(found(jun));
  await opened.settle();
  expect(opened.queryAllByRole('checkbox')).toEqual([]);
});

import { act, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { NavigationService } from '#/navigation/NavigationService';
import { navigate } from '#/navigation/router';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { GroupUserListScreen } from '../groupUserList/GroupUserListScreen';
import { conversationList } from '../list/reducer';
import { memberSteps } from '../steps';
import { AddMemberScreen } from './AddMemberScreen';

beforeEach(() => i18n.changeLanguage('en'));

const people = (...names: string[]) => names.map((fullName) => ({ id: fullName.toLowerCase(), fullName }));
const refuse = () => {
  throw new Refusal(1, 'Not today.');
};

async function openInfo(answers: object, navParams: object = {}) {
  const opened = await openScreen(AddMemberScreen, {
    answers: { '/default/load': refuse, ...answers },
    navParams: {
      conversationId: 'a',
      subject: 'Talk',
      creatorId: 'student',
      type: 'group',
      participantsList: people('Student', 'Lin', 'Tom'),
      ...navParams,
    },
  });
  return Object.assign(opened, {
    press: async (name: string) => {
      fireEvent.click(opened.getByRole('button', { name }));
      await opened.settle();
    },
    can: (name: string) => opened.queryByRole('button', { name }) !== null,
  });
}

test('who began a group takes others out, everybody else can only leave, and nobody leaves a class', async () => {
  const cases: [params: object, canRemove: boolean, canLeave: boolean][] = [
    [{}, true, true],
    [{ creatorId: 'lin' }, false, true],
    [{ creatorId: undefined }, false, true],
    [{ type: 'ClassGroup' }, false, false],
    // It may be a class.
    [{ type: undefined }, false, false],
    [{ participantsList: people('Student') }, false, false],
  ];
  for (const [params, canRemove, canLeave] of cases) {
    const opened = await openInfo({}, params);
    expect([opened.can('Delete: Student'), opened.can('Leave Conversation')]).toEqual([canRemove, canLeave]);
    opened.unmount();
  }
});

test('members come and go, and whoever leaves returns to the list', async () => {
  const opened = await openInfo({
    '/mobile/conversation/a/addusers': null,
    '/mobile/conversation/a/removeuser?userId=tom': null,
    '/mobile/conversation/a/removeuser?userId=student': null,
  });
  await opened.press('Delete: Tom');
  await opened.press('OK');
  expect(opened.queryByText('Tom')).toBeNull();
  opened.screen.addUsers(people('Student', 'Lin', 'Nora'));
  await opened.settle();
  expect(opened.getAllByLabelText(/^Delete: /)).toHaveLength(3);

  const ways = [
    vi.spyOn(NavigationService, 'navigateByAction').mockReturnValue(),
    vi.spyOn(NavigationService, 'navigateToPage').mockReturnValue(),
  ];
  // The one who takes himself out leaves as well as the one who presses "Leave Conversation".
  await opened.press('Delete: Student');
  await opened.press('OK');
  expect(ways.map(({ mock }) => mock.lastCall?.slice(1))).toEqual([
    ['reset', 'navigators.main'],
    ['screens.conversation.list'],
  ]);
});

test('who leaves a conversation that lies over a live room is back in the room', async () => {
  const opened = await openInfo({ '/mobile/conversation/a/removeuser?userId=student': null });
  const { chat, groupUserList, addMember } = NamespaceRegistry.screens.conversation;
  for (const name of ['screens.plazzo.room', chat, groupUserList, addMember] as const)
    opened.store.dispatch(navigate(name));
  await opened.press('Leave Conversation');
  await opened.press('OK');
  expect(NavigationService.getCurrentScreenRouterName()).toBe('screens.plazzo.room');
});

test('only an accepted name is shown; one that was refused waits in the editor', async () => {
  let answer: () => unknown = () => null;
  const rename = (name: string) => `/mobile/conversation/a/updatesubject?newSubject=${name}`;
  const opened = await openInfo({
    [rename('A%26B%231')]: () => answer(),
    [rename('No')]: refuse,
  });
  const row = () => opened.getByText('Subject').closest('button');
  const edit = async (text?: string) => {
    fireEvent.click(row() as HTMLElement);
    await opened.settle();
    const field = opened.getByLabelText('Subject') as HTMLInputElement;
    const before = field.value;
    if (text !== undefined) fireEvent.change(field, { target: { value: text } });
    return before;
  };
  await edit('');
  await opened.press('OK');
  opened.getByText('Please input subject for conversation.');
  await opened.press('Cancel');
  await edit('A&B#1');
  await opened.press('OK');
  expect(row()?.textContent).toContain('A&B#1');

  answer = refuse;
  expect(await edit('No')).toBe('A&B#1');
  await opened.press('OK');
  expect(row()?.textContent).toContain('A&B#1');
  expect(await edit()).toBe('No');
  await opened.press('Cancel');
  expect(await edit()).toBe('A&B#1');
});

test('the switch for notices goes back when it is refused, and only as far as that', async () => {
  const answers: { done: (data?: unknown) => void; fail: (error: unknown) => void }[] = [];
  const groupChatVm = {
    subject: 'Talk',
    participantsCount: 13,
    participantsList: people('Lin'),
    disabledPushNotification: false,
  };
  const LOAD = '/mobile/conversation/loadgroupuserview';
  const opened = await openScreen(GroupUserListScreen, {
    navParams: { conversationId: 'a' },
    answers: {
      [LOAD]: { groupChatVm },
      '/mobile/conversation/a/userlist': people('Lin', 'Nora'),
      '/mobile/conversation/a/updatenotification': () =>
        new Promise((done, fail) => answers.push({ done, fail })),
    },
  });
  const isMuted = () => opened.getByRole('switch').getAttribute('aria-checked') === 'true';
  const flip = async () => {
    fireEvent.click(opened.getByRole('switch'));
    await opened.settle();
  };
  await flip();
  expect(isMuted()).toBe(true);
  await flip();
  expect(isMuted()).toBe(false);
  answers[0]?.done();
  answers[1]?.fail(new Refusal(1, 'Not today.'));
  await opened.settle();
  expect(isMuted()).toBe(true);
  opened.getByText('Not today.');

  fireEvent.click(opened.getByText('Show More'));
  await opened.settle();
  opened.getByText('Nora');
  opened.store.dispatch({ type: memberSteps.updateSubject.SUCCESS } as never);
  await opened.settle();
  expect(opened.calls.filter(({ path }) => path === LOAD)).toHaveLength(2);
});

test('"Conversation Info" names those who are in the conversation now', async () => {
  const LIST = '/mobile/conversation/classchatlist';
  const listed = { conversationId: 'a', participantsList: people('Student', 'Lin', 'Tom') };
  let loaded = people('Student', 'Lin');
  let participantsCount = 2;
  const opened = await openScreen(GroupUserListScreen, {
    navParams: { conversationId: 'a' },
    answers: {
      [LIST]: { listVm: { conversationsList: [listed], conversationsCount: 1 } },
      '/mobile/conversation/loadgroupuserview': () => ({
        groupChatVm: { subject: 'Talk', participantsCount, participantsList: loaded },
      }),
    },
  });
  conversationList.reducer.register();
  opened.store.dispatch(conversationList.Actions.loadViewModelAsync({ top: 10 }));
  await opened.settle();
  const go = vi.spyOn(NavigationService, 'navigateToPage').mockReturnValue();
  const named = () => {
    fireEvent.click(opened.getByText('Subject'));
    return (go.mock.lastCall?.[2] as { participantsList?: object } | undefined)?.participantsList;
  };
  // Somebody else has taken Tom out since the list was loaded.
  expect(named()).toEqual(people('Student', 'Lin'));
  // Before the members are there again the list knows whom the user has taken out himself.
  const removed = { type: memberSteps.removeMember.SUCCESS, conversationId: 'a', userId: 'lin' };
  act(() => void opened.store.dispatch(removed));
  expect(named()).toEqual(people('Student', 'Tom'));
  // Of a large group only the first are loaded.
  [loaded, participantsCount] = [people('Student'), 13];
  await opened.settle();
  expect(named()).toEqual(people('Student', 'Tom'));
});

import { act, fireEvent } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';

import { NavigationService } from '#/navigation/NavigationService';
import { i18n } from '#/translations';
import { openScreen, Refusal } from '../../../../test/openScreen';
import { chat, HUB_EVENTS } from '../chat/reducer';
import { SignalrHelper } from '../common/SignalrHelper';
import { memberSteps } from '../steps';
import type { ConversationItem } from './ConversationListApi';
import { ListScreen } from './ListScreen';

beforeEach(async () => {
  await i18n.changeLanguage('en');
  vi.spyOn(SignalrHelper, 'initialize').mockReturnValue();
});

const row = (conversationId: string, changes: Partial<ConversationItem> = {}) => ({
  conversationId,
  subject: `Talk ${conversationId}`,
  lastestMessage: 'old news',
  updatedDate: 'Mar 1 08:00',
  unViewed: false,
  unviewedMessageCount: 0,
  ...changes,
});
const page = (...ids: string[]) => ({
  conversationsList: ids.map((id) => row(id)),
  conversationsCount: ids.length,
});
const LIST = '/mobile/conversation/classchatlist';

async function openList(
  answers: Record<string, unknown> = { [LIST]: { listVm: page('a', 'b') } },
  userId?: string,
) {
  const opened = await openScreen(ListScreen, { answers, userId });
  return Object.assign(opened, {
    dispatch: (action: object) => act(() => void opened.store.dispatch(action as never)),
    /** From the top. */
    subjects: () => opened.queryAllByText(/^(Talk |Subject$)/).map(({ textContent }) => textContent),
  });
}
const createdOn = { dateTime: new Date(2026, 2, 10, 14, 32).toISOString() };
const heard = (conversationId: string, messageId: string, isFromOthers = true) => ({
  type: HUB_EVENTS.added,
  data: {
    conversationId,
    messageId,
    conSubject: `Talk ${conversationId}`,
    message: `news ${messageId}`,
    createdOn,
    isFromOthers,
  },
});

test('what is said moves its row to the top, with a badge until it has been read', async () => {
  const opened = await openList();
  opened.dispatch(heard('b', '1'));
  expect(opened.subjects()).toEqual(['Talk b', 'Talk a']);
  opened.getByText('news 1');
  opened.getByText('Mar 10 14:32');
  expect(opened.queryByText('1')).toBeNull();
  opened.dispatch(heard('b', '2'));
  opened.dispatch(heard('b', '2'));
  opened.getByText('2');
  // The user's own words in another window are no news.
  opened.dispatch(heard('b', '3', false));
  opened.getByText('2');
  opened.dispatch({ type: chat.steps.updateLastViewDate.SUCCESS, conversationId: 'b' });
  expect(opened.queryByText('2')).toBeNull();

  opened.dispatch(heard('new', '4'));
  expect(opened.subjects()).toEqual(['Talk new', 'Talk b', 'Talk a']);
  const sent = {
    dateStr: '',
    conversationList: [{ createdOn, messagesList: [{ messageId: '5', message: 'sent' }] }],
  };
  const { sendNewMessage } = chat.steps;
  opened.dispatch({
    type: sendNewMessage.SUCCESS,
    parentType: sendNewMessage.ASYNC,
    conversationId: 'a',
    data: sent,
  });
  expect(opened.subjects()).toEqual(['Talk a', 'Talk new', 'Talk b']);
  opened.getByText('sent');
});

test('a conversation that somebody else has begun is soon known as the service knows it', async () => {
  const counted = row('new', { subject: 'Tea', unViewed: true, unviewedMessageCount: 3 });
  const answers = [[], [row('new')], [counted]];
  const opened = await openList({
    [LIST]: () => ({ listVm: { conversationsList: answers.shift(), conversationsCount: 1 } }),
  });
  opened.dispatch(heard('new', '1'));
  opened.getByText('Talk new');
  // The answer to the first message doesn't know of the second. The next one also counts what was said before both.
  opened.dispatch(heard('new', '2'));
  await opened.settle();
  opened.getByText('Tea');
  opened.getByText('3');
});

const { createNewConversation, updateLastViewDate } = chat.steps;
const begun = {
  conversationId: 'c',
  messageVo: { conversationList: [{ createdOn, creator: {}, messagesList: [{ messageId: '1' }] }] },
};
test.each([
  ['said', heard('b', '1'), row('b', { lastestMessage: 'news 1' })],
  ['read', { type: updateLastViewDate.SUCCESS, conversationId: 'a' }, row('a')],
  [
    'begun',
    { type: createNewConversation.SUCCESS, parentType: createNewConversation.ASYNC, data: begun },
    row('c'),
  ],
])('what is %s while the list loads is there afterwards, too', async (_, action, changed) => {
  const before = [row('a', { unViewed: true, unviewedMessageCount: 7 }), row('b')];
  const answers = [before, before, [changed]];
  const opened = await openList({
    [LIST]: () => ({ listVm: { conversationsList: answers.shift(), conversationsCount: 1 } }),
  });
  opened.dispatch({ type: HUB_EVENTS.started });
  opened.dispatch(action);
  await opened.settle();
  expect(opened.subjects()).toEqual([changed.subject]);
});

test('what was taken back is read nowhere any more', async () => {
  let lastestMessage = 'secret';
  const opened = await openList({
    [LIST]: () => ({
      listVm: {
        conversationsList: [row('a', { lastestMessage, avatars: null, participantsList: null } as never)],
        conversationsCount: 1,
      },
    }),
  });
  opened.getByText('secret');
  // An open chat knows what comes before it; without one only the service does.
  const data = { message: 'before', createdOn };
  opened.dispatch({ type: HUB_EVENTS.shortened, conversationId: 'a', data });
  opened.getByText('before');
  lastestMessage = 'harmless';
  opened.dispatch(chat.Actions.updateReceiveRemoveMessageSuccess({ conversationId: 'a', messageId: '1' }));
  await opened.settle();
  opened.getByText('harmless');
});

test('the others hear what was written and taken back, though its chat has been left', async () => {
  const added = vi.spyOn(SignalrHelper, 'notifyAdded').mockReturnValue();
  const removed = vi.spyOn(SignalrHelper, 'notifyRemoved').mockReturnValue();
  const message = { messageId: '5', message: 'bye' };
  const day = { dateStr: '', conversationList: [{ createdOn, creator: {}, messagesList: [message] }] };
  const opened = await openList({
    [LIST]: { listVm: page('a', 'b') },
    '/mobile/conversation/addnewmessage': day,
    '/mobile/conversation/createconversation': { conversationId: 'new', messageVo: day },
    '/mobile/conversation/removemessage?messageId=5': null,
  });
  const { sendNewMessageAsync, createNewConversationAsync, removeMessageAsync } = chat.Actions;
  const text = 'bye';
  for (const action of [
    sendNewMessageAsync({ conversationId: 'b', text }),
    createNewConversationAsync({ draft: 1, subject: 'Subject', text, members: [], waiting: [] }),
    removeMessageAsync({ conversationId: 'b', messageId: '5' }),
  ]) {
    act(() => opened.store.dispatch(action));
    await opened.settle();
  }
  expect(added.mock.calls).toEqual([
    ['b', message],
    ['new', message],
  ]);
  expect(removed.mock.calls).toEqual([['b', '5']]);
  expect(opened.subjects()).toHaveLength(2);
});

test('a conversation that has begun, got a name or lost its user is shown so', async () => {
  const participantsList = [
    { id: 'student', fullName: 'Mia' },
    { id: 'lin', fullName: 'Lin' },
    { id: 'tom', fullName: 'Tom' },
  ];
  const listVm = {
    conversationsList: [row('a', { subject: 'Subject', participantsList })],
    conversationsCount: 1,
  };
  const opened = await openList({ [LIST]: { listVm } });
  const leave = (userId: string, isCurUser: boolean) =>
    opened.dispatch({ type: memberSteps.removeMember.SUCCESS, conversationId: 'a', userId, isCurUser });
  opened.getByText('Subject');
  await act(() => i18n.changeLanguage('zh'));
  opened.getByText('主题');
  await act(() => i18n.changeLanguage('en'));
  leave('tom', false);
  opened.getByText('Mia, Lin');
  leave('student', true);
  opened.getByText('No Conversations');
  const creator = { id: 'student', fullName: 'Mia' };
  const messageVo = {
    dateStr: '',
    conversationList: [{ createdOn, creator, messagesList: [{ messageId: '1', message: 'hello' }] }],
  };
  const data = { conversationId: 'c', participantsCount: 2, messageVo };
  const { createNewConversation } = chat.steps;
  opened.dispatch({ type: createNewConversation.SUCCESS, parentType: createNewConversation.ASYNC, data });
  opened.getByText('Mar 10, 2026');
  opened.dispatch({ type: memberSteps.updateSubject.SUCCESS, conversationId: 'c', newSubject: 'Talk c' });
  opened.getByText('Talk c');
});

test('a search shows what it finds, and its end everything again', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const search = (text: string) => `/mobile/conversation/search?text=${text}&top=10`;
  const opened = await openList({
    [LIST]: { listVm: page('a', 'b') },
    // The service may count those, too, that it hasn't found.
    [search('R%26D')]: { ...page('b'), conversationsCount: 2 },
    // So the service may say that there is nothing.
    [search('x')]: { conversationsList: null, conversationsCount: 0 },
  });
  const look = async (text: string) => {
    const field = opened.getByPlaceholderText('Search');
    fireEvent.change(field, { target: { value: text } });
    fireEvent.keyDown(field, { key: 'Enter' });
    await opened.settle();
  };
  await look('R&D ');
  // Others stay out of it, whatever is said there.
  opened.dispatch(heard('new', '1'));
  expect(opened.subjects()).toEqual(['Talk b']);
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(opened.queryByText('Reload')).toBeNull();
  await look('x');
  opened.getByText('No Result');
  fireEvent.click(opened.getByLabelText('Cancel'));
  await opened.settle();
  expect(opened.subjects()).toEqual(['Talk a', 'Talk b']);
});

test('a conversation is removed after a question, and a press opens it', async () => {
  const opened = await openList({
    [LIST]: { listVm: page('a', 'b') },
    '/mobile/conversation/a/remove': null,
  });
  act(() => opened.screen._handleRemoveConversation('a'));
  fireEvent.click(opened.getByText('OK'));
  await opened.settle();
  expect(opened.subjects()).toEqual(['Talk b']);
  const go = vi.spyOn(NavigationService, 'navigateToPage').mockReturnValue();
  fireEvent.click(opened.getByText('Talk b'));
  expect(go.mock.lastCall?.slice(1)).toEqual([
    'screens.conversation.chat',
    { conversationId: 'b', subject: 'Talk b' },
  ]);
});

test('the line to the service is opened and closed with the list, and taken up when the network is back', async () => {
  const resume = vi.spyOn(SignalrHelper, 'resume').mockReturnValue();
  const stop = vi.spyOn(SignalrHelper, 'attemptStop');
  const guest = await openList({}, 'guest');
  guest.unmount();
  expect(guest.calls).toEqual([]);
  expect(SignalrHelper.initialize).not.toHaveBeenCalled();
  expect(stop).not.toHaveBeenCalled();

  let isBad = true;
  const answer = () => {
    if (isBad) throw new Refusal(1, 'No network.');
    return { listVm: page('a') };
  };
  const opened = await openList({ [LIST]: answer });
  expect(SignalrHelper.initialize).toHaveBeenCalledTimes(1);
  isBad = false;
  fireEvent.click(opened.getByText('Reload'));
  await opened.settle();
  opened.getByText('Talk a');

  opened.dispatch({ type: 'notification.appBecomeActive' });
  expect(resume).toHaveBeenCalledTimes(1);
  opened.dispatch({ type: HUB_EVENTS.started });
  await opened.settle();
  expect(opened.calls.filter(({ path }) => path === LIST)).toHaveLength(3);
  opened.unmount();
  expect(stop).toHaveBeenCalledTimes(1);
});

// The last one: from now on the app asks for more conversations at once.
test('after a page that was refused the rest is a press away', async () => {
  const refuse = () => {
    throw new Refusal(1, 'Not now.');
  };
  const first = { listVm: { ...page('a', 'b'), conversationsCount: 11 } };
  const answers = [first, refuse, first, { listVm: page('a', 'c') }];
  const opened = await openList({
    [LIST]: () => {
      const answer = answers.shift();
      return typeof answer === 'function' ? answer() : answer;
    },
  });
  opened.screen._loadMore();
  await opened.settle();
  // A new first page doesn't bring it.
  opened.dispatch({ type: HUB_EVENTS.started });
  await opened.settle();
  // Now there are no more than one page holds, but not all of them are here.
  opened.dispatch({ type: memberSteps.removeMember.SUCCESS, conversationId: 'b', isCurUser: true });
  fireEvent.click(await opened.findByText('Reload'));
  await opened.settle();
  expect(opened.subjects()).toEqual(['Talk a', 'Talk c']);
  expect(opened.calls.map(({ fields }) => fields?.top)).toEqual([10, 20, 10, 20]);
});

import { act, fireEvent } from '@testing-library/react';
import { beforeEach, expect, type MockInstance, test, vi } from 'vitest';

import { ToastHelper } from '#/components/ui/ToastHelper';
import { NavigationService } from '#/navigation/NavigationService';
import { clipboard } from '#/platform/clipboard';
import { system } from '#/platform/system';
import { NotificationActions } from '#/store/notification/actions';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { SessionActions } from '#/store/session/actions';
import { i18n } from '#/translations';
import { noNetwork, openScreen, Refusal } from '../../../../test/openScreen';
import { SignalrHelper } from '../common/SignalrHelper';
import type { ChatDayGroup, HubMessage } from '../common/types';
import { memberSteps } from '../steps';
import { ChatScreen } from './ChatScreen';
import { chat, HUB_EVENTS } from './reducer';

/** Whether the hub tells what happens. */
let hasHub: MockInstance<() => boolean>;

beforeEach(async () => {
  await i18n.changeLanguage('en');
  hasHub = vi.spyOn(SignalrHelper, 'isConnected', 'get').mockReturnValue(true);
});

const NOON = '2026-03-10T12:00:00Z';
const dayOf = (dateStr: string, ids: string[], from = 'lin'): ChatDayGroup => ({
  dateStr,
  conversationList: [
    {
      createdOn: { dateTime: NOON },
      creator: { id: from, fullName: from },
      isFromOther: from !== 'student',
      messagesList: ids.map((messageId) => ({ messageId, message: `text ${messageId}` })),
    },
  ],
});
const viewOf = (id: string, messages: string[], total = messages.length) => ({
  id,
  subject: `Talk ${id}`,
  participantsCount: 2,
  participantsList: [{ id: 'lin', fullName: 'Lin' }],
  totalMessagesCount: total,
  messagesDic: messages.length > 0 ? [dayOf('today', messages)] : [],
});
const told = (messageId: string, changes: Partial<HubMessage> = {}) => ({
  type: HUB_EVENTS.added,
  data: {
    conversationId: 'a',
    messageId,
    message: `text ${messageId}`,
    createdOn: { dateTime: NOON },
    dateStr: 'today',
    fromUserId: 'lin',
    fromUserName: 'Lin',
    isFromOthers: true,
    ...changes,
  },
});

const SEND = '/mobile/conversation/addnewmessage';
const CREATE = '/mobile/conversation/createconversation';
const detail = (id: string) => `/mobile/conversation/${id}/detail?top=15`;

async function openChat(answers: Record<string, unknown>, navParams: object = { conversationId: 'a' }) {
  const opened = await openScreen(ChatScreen, {
    navParams: navParams as never,
    answers: { '/default/load': {}, ...answers },
  });
  const field = () => opened.getByPlaceholderText('Type a message...') as HTMLTextAreaElement;
  return Object.assign(opened, {
    field,
    texts: () => opened.queryAllByText(/^text /).map(({ textContent }) => textContent?.slice(5)),
    send: async (text: string) => {
      fireEvent.change(field(), { target: { value: text } });
      fireEvent.click(opened.getByLabelText('Send'));
      await opened.settle();
    },
    asked: (path: string) => opened.calls.filter((call) => call.path.startsWith(path)),
  });
}

test('a chat opens, too, when the service no longer knows who has said something', async () => {
  const [group] = dayOf('today', ['1']).conversationList;
  const messagesDic = [{ dateStr: 'today', conversationList: [{ ...group, creator: null }] }];
  const opened = await openChat({ [detail('a')]: { ...viewOf('a', ['1']), messagesDic } });
  expect(opened.texts()).toEqual(['1']);
});

test('what others say and take back appears at once, each message once', async () => {
  const known = ['1'];
  const opened = await openChat({
    [detail('a')]: () => viewOf('a', known),
    [SEND]: dayOf('today', ['2'], 'student'),
  });
  const dispatch = (action: object) => act(() => void opened.store.dispatch(action as never));
  dispatch(told('2'));
  await opened.send('hello');
  dispatch(told('3', { conversationId: 'b' }));
  dispatch(told('4'));
  expect(opened.texts()).toEqual(['4', '2', '1']);
  const remove = (messageId: string) =>
    dispatch(chat.Actions.updateReceiveRemoveMessageSuccess({ conversationId: 'a', messageId }));
  remove('4');
  remove('unknown');
  expect(opened.texts()).toEqual(['2', '1']);
  // After a break the hub tells things that are older than the user's own words.
  dispatch(told('0', { createdOn: { dateTime: '2026-03-09T12:00:00Z' } }));
  expect(opened.texts()).toEqual(['2', '1', '0']);
  // The answer may still hold what is taken back on its way.
  known.push('2');
  dispatch({ type: HUB_EVENTS.started });
  remove('1');
  await opened.settle();
  expect(opened.texts()).toEqual(['2']);

  const type = (data: { conversationId: string; fromUserName: string }) =>
    dispatch(chat.Actions.updateReceiveTypingIndicatorSuccess({ data }));
  type({ conversationId: 'a', fromUserName: 'Lin' });
  opened.getByText('Lin is typing...');
  type({ conversationId: 'b', fromUserName: 'Tom' });
  expect(opened.queryByText(/is typing/)).toBeNull();

  const userList = [
    { id: 'student', fullName: 'Mia' },
    { id: 'lin', fullName: 'Lin' },
    { id: 'tom', fullName: 'Tom' },
  ];
  dispatch({ type: memberSteps.addMember.SUCCESS, userList, curUserId: 'student' });
  dispatch({ type: memberSteps.updateSubject.SUCCESS, newSubject: 'Friends' });
  opened.getByText('Friends');
  opened.getByText('(3)');
});

test('without a hub a chat learns what is new by notices, and when the app or the network is back', async () => {
  hasHub.mockReturnValue(false);
  const opened = await openChat({
    [detail('a')]: viewOf('a', ['1', '2']),
    [SEND]: dayOf('today', ['2'], 'student'),
  });
  fireEvent.change(opened.field(), { target: { value: 'Well,' } });
  const cases: [action: object, loads: number][] = [
    [NotificationActions.receivedNewMessage({ id: 'a' }), 2],
    [NotificationActions.receivedNewMessage({ id: 'b' }), 2],
    [{ type: NotificationActionTypes.APP_BECOME_ACTIVE }, 3],
    [SessionActions.connectionChanged(false), 3],
    [SessionActions.connectionChanged(true), 4],
  ];
  for (const [action, loads] of cases) {
    act(() => void opened.store.dispatch(action as never));
    await opened.settle();
    expect(opened.asked(detail('a'))).toHaveLength(loads);
  }
  expect(opened.field().value).toBe('Well,');
  // Notices may be switched off: then it is shown at least with one's own words.
  await opened.send('Well?');
  expect(opened.asked(detail('a'))).toHaveLength(5);
});

test('a chat that was opened while the service was out of order comes by itself, once that is over', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const tell = vi.spyOn(ToastHelper, 'danger');
  let isOut = true;
  const opened = await openChat({
    [detail('a')]: () => {
      if (isOut) throw noNetwork;
      return viewOf('a', ['1']);
    },
  });
  const pass = (seconds: number) => act(() => vi.advanceTimersByTimeAsync(seconds * 1000));
  await pass(25);
  opened.getByText('Reload');
  expect(tell).toHaveBeenCalledTimes(1);
  isOut = false;
  await pass(10);
  expect(opened.texts()).toEqual(['1']);
  await pass(60);
  expect(opened.asked(detail('a'))).toHaveLength(4);
});

test('the first message begins the conversation, and what is written meanwhile follows it', async () => {
  let create: (data: object) => void = () => {};
  let show: (data: object) => void = () => {};
  const members = [{ id: 'lin', fullName: 'Lin' }];
  const opened = await openChat(
    {
      [CREATE]: () =>
        new Promise((done) => {
          create = done;
        }),
      [SEND]: ({ messageText }: { messageText: string }) => dayOf('today', [messageText], 'student'),
      [detail('new')]: () =>
        new Promise((done) => {
          show = done;
        }),
    },
    { members },
  );
  for (const text of ['one', 'two', 'three']) await opened.send(text);
  expect(opened.asked(CREATE).map(({ fields }) => fields.conversationBasicVO)).toEqual([
    { subject: 'Subject', messageBody: 'one', type: 0, userList: members },
  ]);
  create({ conversationId: 'new', participantsCount: 2, messageVo: dayOf('today', ['one'], 'student') });
  await opened.settle();
  await opened.settle();
  expect(opened.asked(SEND).map(({ fields }) => fields.messageText)).toEqual(['two', 'three']);
  // The service has read its answer before the others arrived.
  show(viewOf('new', ['one']));
  await opened.settle();
  opened.getByText('Talk new');
  expect(opened.texts()).toEqual(['three', 'two', 'one']);
});

test('what could not be sent comes back to the input', async () => {
  const refuse = () => {
    throw new Refusal(1, 'No.');
  };
  const opened = await openChat({ [detail('a')]: viewOf('a', []), [SEND]: refuse });
  await opened.send('  ');
  expect(opened.asked(SEND)).toHaveLength(0);
  for (const text of ['hello', 'you']) {
    fireEvent.change(opened.field(), { target: { value: text } });
    fireEvent.click(opened.getByLabelText('Send'));
  }
  await opened.settle();
  expect(opened.field().value).toBe('hello\nyou');
  expect(opened.asked(detail('a'))).toHaveLength(1);
  opened.unmount();

  const other = await openChat({ [CREATE]: refuse }, { members: [] });
  fireEvent.change(other.field(), { target: { value: 'one' } });
  fireEvent.click(other.getByLabelText('Send'));
  fireEvent.change(other.field(), { target: { value: 'two' } });
  fireEvent.click(other.getByLabelText('Send'));
  fireEvent.change(other.field(), { target: { value: 'thr' } });
  await other.settle();
  expect(other.field().value).toBe('one\ntwo\nthr');
});

test('a message whose answer was lost shows that it has arrived', async () => {
  const arrived: string[] = [];
  const opened = await openChat({
    [detail('a')]: () => viewOf('a', arrived),
    [SEND]: ({ messageText }: { messageText: string }) => {
      arrived.push(messageText);
      throw noNetwork;
    },
  });
  await opened.send('hello');
  expect(opened.texts()).toEqual(['hello']);
});

test('what fails when its writer has left the chat waits there, and a toast tells', async () => {
  const tell = vi.spyOn(ToastHelper, 'danger');
  let refuse: () => void = () => {};
  const answers = {
    [detail('a')]: viewOf('a', []),
    [detail('b')]: viewOf('b', []),
    [SEND]: () =>
      new Promise((_, reject) => {
        refuse = () => reject(new Refusal(1, 'No.'));
      }),
  };
  const opened = await openChat(answers);
  await opened.send('hello');
  fireEvent.change(opened.field(), { target: { value: 'you' } });
  await opened.changeParams({ conversationId: 'b' });
  act(() => refuse());
  await opened.findByText(/wasn't sent/);
  expect(opened.field().value).toBe('');
  await opened.changeParams({ conversationId: 'a' });
  expect(opened.field().value).toBe('hello\nyou');

  await opened.send('hello again');
  opened.unmount();
  refuse();
  await vi.waitFor(() => expect(tell).toHaveBeenCalledTimes(2));
  expect((await openChat(answers)).field().value).toBe('hello again');
});

test('emoji are added at the end, and taken back', async () => {
  const opened = await openChat({ [detail('a')]: viewOf('a', []) });
  fireEvent.change(opened.field(), { target: { value: 'a' } });
  fireEvent.click(opened.getByLabelText('Emoji'));
  fireEvent.click(opened.getByText('😂'));
  fireEvent.click(opened.getByText('😀'));
  fireEvent.click(opened.getAllByLabelText('Delete')[0] as HTMLElement);
  expect(opened.field().value).toBe('a😂');
  fireEvent.keyUp(window, { key: 'Escape' });
  expect(opened.queryByText('😂')).toBeNull();
});

test.runIf(system.isBrowser)(
  'a key that only ends what a Chinese keyboard composes neither sends nor leads back',
  async () => {
    const opened = await openChat({ [detail('a')]: viewOf('a', []) });
    const press = (key: string, keyCode?: number) => {
      fireEvent.keyDown(opened.field(), { key, keyCode });
      fireEvent.keyUp(opened.field(), { key });
    };
    fireEvent.change(opened.field(), { target: { value: 'ni' } });
    fireEvent.click(opened.getByLabelText('Emoji'));
    press('Enter', 229);
    press('Escape', 229);
    expect(opened.field().value).toBe('ni');
    opened.getByText('😂');
    press('Escape');
    expect(opened.queryByText('😂')).toBeNull();
    press('Enter');
    expect(opened.field().value).toBe('');
  },
);

test('another conversation begins the screen anew, whatever the first one still answers', async () => {
  let answerFirst: (data: object) => void = () => {};
  const opened = await openChat({
    [detail('a')]: () =>
      new Promise((done) => {
        answerFirst = done;
      }),
    [detail('b')]: viewOf('b', ['b1']),
  });
  fireEvent.change(opened.field(), { target: { value: 'for a' } });
  await opened.changeParams({ conversationId: 'b' });
  answerFirst(viewOf('a', ['a1']));
  await opened.settle();
  expect(opened.texts()).toEqual(['b1']);
  expect(opened.field().value).toBe('');

  fireEvent.change(opened.field(), { target: { value: 'for b' } });
  await opened.changeParams({ conversationId: 'b' });
  expect(opened.asked(detail('b'))).toHaveLength(2);
  expect(opened.field().value).toBe('for b');
});

test('back leads to the conversation over which a notice has opened another, and each keeps its draft', async () => {
  const goBack = vi.spyOn(NavigationService, 'goBack').mockReturnValue(undefined);
  let create: (data: object) => void = () => {};
  const opened = await openChat(
    {
      [CREATE]: () =>
        new Promise((done) => {
          create = done;
        }),
      [detail('new')]: viewOf('new', ['one']),
      [detail('b')]: viewOf('b', ['b1']),
    },
    { members: [{ id: 'lin', fullName: 'Lin' }] },
  );
  const type = (value: string) => fireEvent.change(opened.field(), { target: { value } });
  const back = async () => {
    fireEvent.click(opened.getByLabelText('Back'));
    await opened.settle();
    return opened.field().value;
  };
  await opened.send('one');
  type('for the new one');
  await opened.changeParams({ conversationId: 'b' });
  type('for b');
  create({ conversationId: 'new', participantsCount: 2, messageVo: dayOf('today', ['one'], 'student') });
  await opened.settle();
  expect(await back()).toBe('for the new one');
  expect(opened.texts()).toEqual(['one']);
  // Who goes on to one that lies below returns to it.
  await opened.changeParams({ conversationId: 'b' });
  expect(opened.field().value).toBe('for b');
  await opened.changeParams({ conversationId: 'new' });
  expect(goBack).not.toHaveBeenCalled();
  await back();
  expect(goBack).toHaveBeenCalledTimes(1);
});

test('who comes back before the first message has arrived goes on in the conversation that it begins', async () => {
  const ends: { done: (data: object) => void; fail: (error: Refusal) => void }[] = [];
  const members = [{ id: 'lin', fullName: 'Lin' }];
  const opened = await openChat(
    {
      [CREATE]: () => new Promise((done, fail) => ends.push({ done, fail })),
      [SEND]: ({ messageText }: { messageText: string }) => dayOf('today', [messageText], 'student'),
      [detail('new')]: viewOf('new', ['one']),
      [detail('b')]: viewOf('b', []),
    },
    { members },
  );
  const lookAway = () => opened.changeParams({ conversationId: 'b' });
  const back = async () => {
    fireEvent.click(opened.getByLabelText('Back'));
    await opened.settle();
  };
  await opened.send('one');
  await lookAway();
  ends[0]?.fail(new Refusal(1, 'No.'));
  await opened.settle();
  await back();
  expect(opened.field().value).toBe('one');

  await opened.send('one');
  await lookAway();
  await back();
  await opened.send('two');
  ends[1]?.done({
    conversationId: 'new',
    participantsCount: 2,
    messageVo: dayOf('today', ['one'], 'student'),
  });
  await opened.settle();
  await opened.settle();
  expect(opened.texts()).toEqual(['two', 'one']);
  expect(ends).toHaveLength(2);
});

test('a message is copied as it reads, and only the own ones can be deleted', async () => {
  const copied = vi.spyOn(clipboard, 'setText').mockResolvedValue();
  const own = dayOf('today', ['2'], 'student');
  const opened = await openChat({
    [detail('a')]: { ...viewOf('a', ['1']), messagesDic: [dayOf('today', ['1']), own] },
    '/mobile/conversation/removemessage?messageId=2': null,
  });
  const choose = async (messageId: string, choice: string) => {
    const text = `<div>a &amp; b<br>😀</div>`;
    const user = { _id: messageId === '2' ? 'student' : 'lin', name: '' };
    act(() => opened.screen.onLongPress({ _id: messageId, text, user }));
    const found = opened.queryByText(choice);
    if (found) fireEvent.click(found);
    else fireEvent.click(opened.getByText('Cancel'));
    await opened.settle();
    return !!found;
  };
  expect(await choose('1', 'Copy')).toBe(true);
  expect(copied).toHaveBeenCalledWith('a & b\n😀');
  expect(await choose('1', 'Delete')).toBe(false);
  expect(await choose('2', 'Delete')).toBe(true);
  expect(opened.texts()).toEqual(['1']);
});

// The last one: from now on the app asks for more messages at once.
test('older pages follow one another, one at a time, until all is there', async () => {
  const older = (top: number, before: string) =>
    `/mobile/conversation/a/historicalmessages?top=${top}&lastMessageId=${before}`;
  const first = Array.from({ length: 35 }, (_, i) => `first ${i}`);
  let answerFirst: unknown = () => {
    throw new Refusal(1, 'The line is bad.');
  };
  const opened = await openChat({
    [detail('a')]: viewOf('a', ['8', '9'], 40),
    [older(25, '8')]: () => (typeof answerFirst === 'function' ? answerFirst() : answerFirst),
    [older(35, '5')]: [],
    [older(45, '5')]: [dayOf('before', first)],
    '/mobile/conversation/a/detail?top=35': viewOf('a', ['8', '9', '10'], 41),
  });
  const reach = async () => {
    opened.screen.onTopReached();
    opened.screen.onTopReached();
    await opened.settle();
  };
  await reach();
  expect(opened.asked('/mobile/conversation/a/hist')).toHaveLength(1);

  // A known message comes once more; a day that is there already goes on.
  answerFirst = [dayOf('yesterday', ['5', '6']), dayOf('today', ['7', '8'])];
  await reach();
  expect(opened.texts()).toEqual(['9', '8', '7', '6', '5']);
  expect(opened.asked(older(35, '5'))).toHaveLength(1);
  expect(opened.store.getState().screens[chat.routeName]).toMatchObject({
    viewModel: { totalMessagesCount: 40 },
  });

  // The hub comes back while old messages are being read.
  act(() => void opened.store.dispatch({ type: HUB_EVENTS.started }));
  await opened.settle();
  expect(opened.texts()).toEqual(['10', '9', '8', '7', '6', '5']);

  vi.useFakeTimers({ shouldAdvanceTime: true });
  fireEvent.click(await opened.findByText('Reload'));
  await act(() => vi.advanceTimersByTimeAsync(1000));
  expect(opened.asked(older(45, '5'))).toHaveLength(1);
  expect(opened.queryByText('Reload')).toBeNull();
});

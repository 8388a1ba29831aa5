import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { StepState } from '#/store/AsyncActionReducers';
import { defineScreen } from '#/store/defineScreen';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import type { DoneOf } from '#/store/step';
import { chat, HUB_EVENTS } from '../chat/reducer';
import { isSame, NO_SUBJECT, withMembers, withoutMember } from '../common/members';
import { longDate, shortTime } from '../common/times';
import { firstMessageOf, type HubMessage, type Participant, type Time } from '../common/types';
import { memberSteps } from '../steps';
import {
  type ConversationItem,
  ConversationListApi,
  type ConversationPage,
  pageOf,
} from './ConversationListApi';

const INITIAL_STATE = {
  viewModel: null as ConversationPage | null,
  /** What is looked for. The answer to anything else is out of date. */
  soughtText: '',
  /** The latest messages that the hub has told of or the user has sent: each may come twice. */
  heard: [] as string[],
  /** How often something may have been said or taken back that isn't shown. */
  gaps: 0,
  /** How often the app has come back to the front. */
  awakenings: 0,
  /** How often a notice has told what the hub should have. */
  notices: 0,
};
type State = typeof INITIAL_STATE;

const REMEMBERED = 100;
const NOTHING_NEW = { unViewed: false, unviewedMessageCount: 0 };

/** Changes one row, which may go to the top or away. Without that row nothing changes. */
function change(
  state: State,
  id: string,
  changes: (item: ConversationItem) => Partial<ConversationItem> | null,
  goesFirst = false,
): Partial<State> {
  const { viewModel } = state;
  const item = viewModel?.conversationsList.find(({ conversationId }) => isSame(conversationId, id));
  if (!viewModel || !item) return {};
  const gap = countIfLoading(state);
  const { conversationsList: all, conversationsCount: count } = viewModel;
  const changed = changes(item);
  const rest = all.filter((each) => each !== item);
  if (!changed)
    return { viewModel: { ...viewModel, conversationsList: rest, conversationsCount: count - 1 }, ...gap };
  const next = { ...item, ...changed };
  const conversationsList = goesFirst ? [next, ...rest] : all.map((each) => (each === item ? next : each));
  return { viewModel: { ...viewModel, conversationsList }, ...gap };
}

const addFirst = ({ viewModel }: State, item: ConversationItem): Partial<State> =>
  viewModel && !viewModel.isFound
    ? {
        viewModel: {
          conversationsList: [item, ...viewModel.conversationsList],
          conversationsCount: viewModel.conversationsCount + 1,
        },
      }
    : {};

/** A row that the app has added by itself doesn't know its members before the next load. */
const membersOf = (members?: Participant[]): Partial<ConversationItem> =>
  members
    ? {
        participantsList: members,
        participantsCount: members.length,
        avatars: members.map((member) => member.icon ?? member),
      }
    : {};

const countGap = ({ gaps }: State) => ({ gaps: gaps + 1 });

/** An answer on its way may not know of what happens now. For the very first one nobody waits twice. */
function countIfLoading(state: State & StepState): Partial<State> {
  const load = state.executedActions?.[conversationList.steps.loadViewModel.ASYNC];
  return state.viewModel && load?.isExecuting ? countGap(state) : {};
}

type Latest = { message: string; createdOn: Time };
type Shortened = { conversationId: string; data?: Latest };

const latestIn = ({ message, createdOn }: Latest) => ({
  lastestMessage: message,
  updatedDate: shortTime(createdOn.dateTime),
});

const markSeen = (state: State, id?: string) => (id ? change(state, id, () => NOTHING_NEW) : {});

/** Somebody says something, in any conversation. What the user says in another window isn't new to him. */
function takeMessage(state: State, { data }: { data: HubMessage }): Partial<State> {
  const { conversationId, messageId, isFromOthers } = data;
  if (!state.viewModel || state.heard.includes(messageId)) return {};
  const heard = [...state.heard, messageId].slice(-REMEMBERED);
  const latest = latestIn(data);
  const isOwn = isFromOthers === false;
  const row = state.viewModel.conversationsList.find((item) => isSame(item.conversationId, conversationId));
  const one = isOwn ? 0 : 1;
  const changes = row
    ? change(
        state,
        conversationId,
        ({ unViewed, unviewedMessageCount }) => ({
          ...latest,
          unViewed: unViewed || !isOwn,
          unviewedMessageCount: unviewedMessageCount + one,
        }),
        true,
      )
    : addFirst(state, {
        ...latest,
        conversationId,
        subject: data.conSubject,
        avatars: [],
        createdBy: data.fromUserId,
        unViewed: !isOwn,
        unviewedMessageCount: one,
      });
  // Who is in it, and whether it can be left, only the service knows. An answer on its way may lack this message.
  const gap = row?.type !== undefined || state.viewModel.isFound ? {} : countGap(state);
  return { ...changes, ...gap, heard };
}

function takeSent(
  state: State,
  { conversationId, data }: DoneOf<typeof chat.steps.sendNewMessage>,
): Partial<State> {
  const group = data.conversationList?.[0];
  const message = firstMessageOf(data);
  if (!conversationId || !group || !message) return {};
  const latest = latestIn({ ...message, createdOn: message.createdOn ?? group.createdOn });
  return {
    ...change(state, conversationId, () => latest, true),
    heard: [...state.heard, message.messageId].slice(-REMEMBERED),
  };
}

function takeCreated(
  state: State,
  { data }: DoneOf<typeof chat.steps.createNewConversation>,
): Partial<State> {
  const { conversationId, messageVo, participantsCount } = data;
  const group = messageVo?.conversationList?.[0];
  const message = firstMessageOf(messageVo);
  if (!conversationId || !group || !message) return {};
  const { creator } = group;
  return {
    ...addFirst(state, {
      conversationId,
      subject: NO_SUBJECT,
      avatars: creator?.icon ? [creator.icon] : [],
      createdBy: creator?.id,
      updatedDate: longDate(group.createdOn.dateTime),
      ...NOTHING_NEW,
      lastestMessage: message.message,
      participantsCount,
      type: 'group',
    }),
    ...countIfLoading(state),
    heard: [...state.heard, message.messageId].slice(-REMEMBERED),
  };
}

/** The service may count all of the user's conversations. A page that isn't full is the last one. */
function foundPageOf(found: ConversationPage, top: number): ConversationPage {
  const page = pageOf(found);
  const { length } = page.conversationsList;
  return { ...page, isFound: true, ...(length < top && { conversationsCount: length }) };
}

export const conversationList = defineScreen(NamespaceRegistry.screens.conversation.list, INITIAL_STATE, {
  steps: {
    loadViewModel: {
      call: ConversationListApi.loadViewModel,
      latest: true,
      start: () => ({ soughtText: '' }),
      success: ({ soughtText }, { listVm }) => (soughtText === '' ? { viewModel: pageOf(listVm) } : {}),
    },
    searchConversation: {
      call: ConversationListApi.searchConversation,
      latest: true,
      start: (_, { text }) => ({ soughtText: text }),
      success: ({ soughtText }, found, { text, top }) =>
        soughtText === text ? { viewModel: foundPageOf(found, top) } : {},
    },
    removeConversation: {
      call: ConversationListApi.removeConversation,
      keeps: ['conversationId'],
      success: (state, _, { conversationId }) => change(state, conversationId, () => null),
    },
  },
  follows: [chat.steps.sendNewMessage, chat.steps.createNewConversation, chat.steps.removeMessage],
  hears: {
    [chat.steps.loadViewModel.SUCCESS]: (state, { data }: DoneOf<typeof chat.steps.loadViewModel>) =>
      markSeen(state, data.id),
    [chat.steps.updateLastViewDate.SUCCESS]: (
      state,
      { conversationId }: DoneOf<typeof chat.steps.updateLastViewDate>,
    ) => markSeen(state, conversationId),
    [HUB_EVENTS.added]: takeMessage,
    [HUB_EVENTS.started]: countGap,
    [HUB_EVENTS.shortened]: (state, { conversationId, data }: Shortened) =>
      data ? change(state, conversationId, () => latestIn(data)) : countGap(state),
    [chat.steps.sendNewMessage.SUCCESS]: takeSent,
    [chat.steps.createNewConversation.SUCCESS]: takeCreated,
    [memberSteps.addMember.SUCCESS]: (
      state,
      { conversationId, userList, curUserId }: DoneOf<typeof memberSteps.addMember>,
    ) =>
      change(state, conversationId, ({ participantsList: members }) =>
        membersOf(members && withMembers(members, userList, curUserId)),
      ),
    // Who leaves comes back to a list that has taken over these rows.
    [memberSteps.removeMember.SUCCESS]: (
      state,
      { conversationId, userId, isCurUser }: DoneOf<typeof memberSteps.removeMember>,
    ) =>
      change(state, conversationId, (item) => {
        if (isCurUser) return null;
        const { subject, participantsList } = withoutMember(item, userId);
        return { ...membersOf(participantsList), subject };
      }),
    [memberSteps.updateSubject.SUCCESS]: (
      state,
      { conversationId, newSubject }: DoneOf<typeof memberSteps.updateSubject>,
    ) => change(state, conversationId, () => ({ subject: newSubject })),
    [NotificationActionTypes.APP_BECOME_ACTIVE]: ({ awakenings }) => ({ awakenings: awakenings + 1 }),
    [NotificationActionTypes.RECEIVED_NEW_MESSAGE]: ({ notices }) => ({ notices: notices + 1 }),
  },
});

import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { ToastHelper } from '#/components/ui/ToastHelper';
import type { Person } from '#/navigation/params';
import { willPass } from '#/services/apiClient/answers';
import { defineScreen } from '#/store/defineScreen';
import { NotificationActionTypes } from '#/store/notification/actionTypes';
import { StoreManager } from '#/store/StoreManager';
import { SessionActionTypes } from '#/store/session/actionTypes';
import { SessionHelper } from '#/store/session/SessionHelper';
import type { DoneOf } from '#/store/step';
import type { AppThunk } from '#/store/types';
import { t } from '#/translations';
import { ConversationApi, type CreatedConversation } from '../common/ConversationApi';
import { draftOf, drafts } from '../common/drafts';
import { isSame, withMembers, withoutMember } from '../common/members';
import type { ChatDayGroup, ChatViewModel, HubMessage, HubRemoval, HubTyping } from '../common/types';
import { memberSteps } from '../steps';
import { addEarlier, addLatest, dayOf, keepEarlier, latestOf, oldestOf, removeMessage } from './messages';

const INITIAL_STATE = {
  viewModel: null as ChatViewModel | null,
  /** What has been said and taken back since the load began. Its answer may not know of it yet. */
  saidMeanwhile: [] as ChatDayGroup[],
  goneMeanwhile: [] as string[],
  /** The conversation that is shown; none until the first message has begun it. */
  conversationId: null as string | null,
  /** Which conversation is being begun: the answer may find another one on the screen. */
  draft: 0,
  typingName: '',
  /** How often something may have been said that isn't here. */
  gaps: 0,
};
type State = typeof INITIAL_STATE;

type InConversation = { conversationId: string };
type Sent = InConversation & { text: string };
type Draft = {
  draft: number;
  subject: string;
  text: string;
  members: Person[];
  /** What was written while the conversation was being begun. It follows once there is one. */
  waiting: string[];
};

/** Changes the conversation if it is the one that is shown. */
const change = (
  { viewModel }: State,
  conversationId: string | undefined,
  changes: (chat: ChatViewModel) => ChatViewModel,
) => (viewModel && isSame(viewModel.id, conversationId) ? { viewModel: changes(viewModel) } : {});

/** Adds what has just been said, if it belongs to the conversation that is shown. */
const add = (state: State, conversationId: string, day: ChatDayGroup) =>
  isShown(state, { conversationId })
    ? {
        ...change(state, conversationId, (shown) => addLatest(shown, day)),
        saidMeanwhile: [...state.saidMeanwhile, day],
      }
    : {};

/** Takes a message away, if it belongs to the conversation that is shown. */
const remove = (state: State, { conversationId, messageId }: InConversation & { messageId: string }) =>
  isShown(state, { conversationId })
    ? {
        ...change(state, conversationId, (shown) => removeMessage(shown, messageId)),
        goneMeanwhile: [...state.goneMeanwhile, messageId],
      }
    : {};

const isShown = (state: State, { conversationId }: Partial<InConversation>) =>
  isSame(state.conversationId, conversationId);

const countGap = ({ gaps }: State) => ({ gaps: gaps + 1 });

const KEY = NamespaceRegistry.screens.conversation.chat;

/**
 * Gives what keeps texts that could not be sent as the conversation's draft. Its input takes them over; where it isn't
 * open, a toast tells.
 */
function unsentKeeper(place: Parameters<typeof draftOf>[0], isOpen: (state: State) => boolean) {
  const userId = SessionHelper.get('userId');
  return (...unsent: string[]) => {
    if (SessionHelper.get('userId') !== userId) return;
    drafts.keepUnsent(draftOf(place), ...unsent);
    const state = StoreManager.getStore().getState().screens[KEY] as State | undefined;
    if (!state || !isOpen(state)) ToastHelper.danger({ text: t(`${KEY}:notSent`), duration: 5000 });
  };
}

/** What the hub tells. The list of conversations hears it, too. */
export const HUB_EVENTS = {
  added: `${KEY}.updateReceiveAddMessagesSuccess`,
  removed: `${KEY}.updateReceiveRemoveMessageSuccess`,
  typing: `${KEY}.updateReceiveTypingIndicatorSuccess`,
  /** A message is gone. With `data` follows what is the conversation's last one now, if anybody here knows. */
  shortened: `${KEY}.conversationShortened`,
  /** The line is open. What was said before, maybe since a load, nobody has heard. */
  started: `${KEY}.hubStarted`,
} as const;

export const chat = defineScreen(KEY, INITIAL_STATE, {
  steps: {
    loadScreenView: { call: ConversationApi.loadScreenView },
    loadViewModel: {
      call: ConversationApi.loadViewModel,
      keeps: ['conversationId'],
      latest: true,
      start: () => ({ saidMeanwhile: [], goneMeanwhile: [] }),
      success: (state, loaded, fields) => {
        if (!isShown(state, fields)) return {};
        const said = state.saidMeanwhile.reduce(addLatest, keepEarlier(loaded, state.viewModel));
        return { viewModel: state.goneMeanwhile.reduce(removeMessage, said) };
      },
    },
    loadHistoricalMessages: {
      call: ConversationApi.loadHistoricalMessages,
      keeps: ['conversationId', 'top'],
      // After a new load it may begin elsewhere: something in between would be missing.
      success: (state, earlier, { conversationId, lastMessageId }) =>
        change(state, conversationId, (shown) =>
          oldestOf(shown)?.messageId === lastMessageId ? addEarlier(shown, earlier) : shown,
        ),
    },
    sendNewMessage: {
      call: (fields: Sent, ...[onSuccess, onFailure]: Callbacks<ChatDayGroup>) => {
        const keep = unsentKeeper(fields, (state) => isShown(state, fields));
        ConversationApi.sendMessage(fields, onSuccess, (error) => {
          keep(fields.text);
          onFailure(error);
        });
      },
      keeps: ['conversationId'],
      success: (state, day, { conversationId }) => add(state, conversationId, day),
      // Maybe only the answer was lost: its writer sees whether the message has arrived.
      failure: (state, error, fields) => (isShown(state, fields) && willPass(error) ? countGap(state) : {}),
    },
    createNewConversation: {
      call: (fields: Draft, ...[onSuccess, onFailure]: Callbacks<CreatedConversation>) => {
        const keep = unsentKeeper(fields, ({ draft }) => draft === fields.draft);
        ConversationApi.createNewConveration(fields, onSuccess, (error) => {
          keep(fields.text, ...fields.waiting);
          onFailure(error);
        });
      },
      keeps: ['draft'],
      start: (_, { draft }: Draft) => ({ draft }),
      success: (state, { conversationId }, { draft }) =>
        state.draft === draft ? { viewModel: null, conversationId } : {},
      next: ({ conversationId }, { waiting }) => sendAll(conversationId, waiting),
    },
    removeMessage: {
      call: ConversationApi.removeMessage,
      keeps: ['conversationId', 'messageId'],
      success: (state, _, fields) => remove(state, fields),
      next: (_, { conversationId }) => tellLatest(conversationId),
    },
    updateLastViewDate: { call: ConversationApi.updateLastViewDate, keeps: ['conversationId'] },
  },
  changes: {
    /** Begins the screen anew, with another conversation, or with one that is being begun or isn't yet. */
    open: (_, { conversationId, draft = 0 }: { conversationId?: string; draft?: number }) => ({
      ...INITIAL_STATE,
      conversationId: conversationId ?? null,
      draft,
    }),
    /** With an empty text nobody types any more. */
    updateReceiveTypingIndicatorSuccess: ({ viewModel, typingName }, { data }: { data: HubTyping | '' }) => ({
      typingName:
        data && isSame(viewModel?.id, data.conversationId) && typingName === ''
          ? (data.fromUserName ?? '')
          : '',
    }),
  },
  hears: {
    [HUB_EVENTS.started]: countGap,
    // A chat that a notice has opened has no hub: so it learns what others say.
    [NotificationActionTypes.RECEIVED_NEW_MESSAGE]: (state, { data }: { data: { id?: string } }) =>
      isShown(state, { conversationId: data.id }) ? countGap(state) : {},
    [NotificationActionTypes.APP_BECOME_ACTIVE]: countGap,
    [SessionActionTypes.CONNECTION_CHANGED]: (state, { data: isConnected }) =>
      isConnected ? countGap(state) : {},
    [HUB_EVENTS.removed]: (state, { data }: { data: HubRemoval }) => remove(state, data),
    [HUB_EVENTS.added]: (state, { data }: { data: HubMessage }) => ({
      ...add(state, data.conversationId, dayOf(data)),
      // Who has said it types no more.
      typingName: state.typingName === data.fromUserName ? '' : state.typingName,
    }),
    [memberSteps.addMember.SUCCESS]: (
      { viewModel },
      { userList, curUserId }: DoneOf<typeof memberSteps.addMember>,
    ) => {
      const before = viewModel?.participantsList;
      if (!viewModel || !before) return {};
      return { viewModel: withCount(viewModel, withMembers(before, userList, curUserId)) };
    },
    [memberSteps.removeMember.SUCCESS]: (
      { viewModel },
      { userId }: DoneOf<typeof memberSteps.removeMember>,
    ) => {
      const rest = viewModel && withoutMember(viewModel, userId);
      return rest
        ? { viewModel: withCount({ ...viewModel, subject: rest.subject }, rest.participantsList) }
        : {};
    },
    [memberSteps.updateSubject.SUCCESS]: (
      { viewModel },
      { newSubject }: DoneOf<typeof memberSteps.updateSubject>,
    ) => (viewModel ? { viewModel: { ...viewModel, subject: newSubject } } : {}),
  },
  actions: { updateReceiveAddMessagesSuccess, updateReceiveRemoveMessageSuccess },
});

const withCount = (chat: ChatViewModel, members: ChatViewModel['participantsList']): ChatViewModel => ({
  ...chat,
  participantsCount: chat.participantsCount + (members?.length ?? 0) - (chat.participantsList?.length ?? 0),
  participantsList: members,
});

/** Tells the slices of a new message, and the service that whoever has the conversation open has seen it. */
function updateReceiveAddMessagesSuccess(data: HubMessage): AppThunk {
  return (dispatch, getState) => {
    dispatch({ type: HUB_EVENTS.added, data });
    const shown = getState().screens[KEY] as State | undefined;
    const { conversationId } = data;
    if (isSame(shown?.viewModel?.id, conversationId))
      dispatch(chat.Actions.updateLastViewDateAsync({ conversationId }));
  };
}

/** Somebody has taken a message back, maybe the user on another phone. */
function updateReceiveRemoveMessageSuccess(data: HubRemoval): AppThunk {
  return (dispatch) => {
    dispatch({ type: HUB_EVENTS.removed, data });
    dispatch(tellLatest(data.conversationId));
  };
}

function tellLatest(conversationId: string): AppThunk {
  return (dispatch, getState) => {
    const { viewModel } = (getState().screens[KEY] as State | undefined) ?? {};
    const data = viewModel && isSame(viewModel.id, conversationId) ? latestOf(viewModel) : undefined;
    dispatch({ type: HUB_EVENTS.shortened, conversationId, data });
  };
}

function sendAll(conversationId: string, texts: string[]): AppThunk {
  return (dispatch) => {
    for (const text of texts) dispatch(chat.Actions.sendNewMessageAsync({ conversationId, text }));
  };
}

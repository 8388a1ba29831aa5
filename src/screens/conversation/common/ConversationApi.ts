import type { Callbacks } from '#/common/callbacks';
import { createTurns } from '#/common/utils/turns';
import { rest } from '#/common/utils/waiting';
import type { Person } from '#/navigation/params';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import { withLists } from '#/services/apiClient/withLists';
import { EmojiHelper } from './EmojiHelper';
import type { ChatDayGroup, ChatViewModel } from './types';

export type HubAccessToken = { userId: string; expiration: string; userToken: string };

type InConversation = { conversationId: string };
export type CreatedConversation = {
  conversationId: string;
  participantsCount: number;
  messageVo: ChatDayGroup;
};

/** An id may come from a notice: whatever it holds, it stays one part of the path. */
export const conversationPath = (conversationId: string, rest: string) =>
  `/mobile/conversation/${encodeURIComponent(conversationId)}/${rest}`;

/** Messages go out one after the other, so that they arrive in the order in which they were written. */
const inTurn = createTurns();
/** The next one waits no longer: who signs out meanwhile never hears how the one before has ended. */
const PATIENCE = 15_000;

export const ConversationApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks<unknown>) => ApiClient.post('/default/load', {}, ...ends),

  /** Never from the cache: the message for which the chat is opened would be missing at first. */
  loadViewModel: (
    { conversationId, top }: InConversation & { top: number },
    ...ends: Callbacks<ChatViewModel>
  ) =>
    ApiClient.forceGet(
      conversationPath(conversationId, `detail?top=${top}`),
      null,
      ...withLists(ends, 'messagesDic', 'participantsList'),
    ),

  sendMessage: (
    { conversationId, text }: InConversation & { text: string },
    ...[onSuccess, onFailure]: Callbacks<ChatDayGroup>
  ) => {
    const messageText = EmojiHelper.convertMessageToSendServerFormat(text);
    const send = (done: () => void) =>
      ApiClient.forcePost(
        '/mobile/conversation/addnewmessage',
        { conversationId, messageText },
        (data) => {
          done();
          onSuccess(data);
        },
        (error) => {
          done();
          onFailure(error);
        },
        ONCE,
      );
    void inTurn(() => Promise.race([new Promise<void>(send), rest(PATIENCE)]));
  },

  loadHistoricalMessages: (
    { conversationId, top, lastMessageId }: InConversation & { top: number; lastMessageId: string },
    ...ends: Callbacks<ChatDayGroup[]>
  ) =>
    ApiClient.forceGet(
      conversationPath(
        conversationId,
        `historicalmessages?top=${top}&lastMessageId=${encodeURIComponent(lastMessageId)}`,
      ),
      null,
      ...withLists(ends),
    ),

  createNewConveration: (
    { subject, text, members }: { subject: string; text: string; members: Person[] },
    ...ends: Callbacks<CreatedConversation>
  ) => {
    const messageBody = EmojiHelper.convertMessageToSendServerFormat(text);
    ApiClient.forcePost(
      '/mobile/conversation/createconversation',
      { conversationBasicVO: { subject, messageBody, type: 0, userList: members } },
      ...ends,
      ONCE,
    );
  },

  removeMessage: ({ messageId }: InConversation & { messageId: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost(
      `/mobile/conversation/removemessage?messageId=${encodeURIComponent(messageId)}`,
      {},
      ...ends,
    ),

  generateSignalrAccessToken: (_: undefined, ...ends: Callbacks<HubAccessToken>) =>
    ApiClient.forceGet('/mobile/conversation/generatesignalraccesstoken', null, ...ends),

  updateLastViewDate: ({ conversationId }: InConversation, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost(conversationPath(conversationId, 'updatelastviewdate'), {}, ...ends),
};

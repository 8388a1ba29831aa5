import { ENTITY_TYPE } from '#/common/Constants';
import type { Callbacks } from '#/common/callbacks';
import type { UserIcon } from '#/components/ui/Avatar';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import { conversationPath } from '../common/ConversationApi';
import type { Participant } from '../common/types';

export type ConversationItem = {
  conversationId: string;
  subject: string;
  /** The members' pictures. One that the app has added by itself has none until the next load. */
  avatars?: UserIcon[];
  /** A web text. */
  lastestMessage: string;
  updatedDate: string;
  unViewed: boolean;
  unviewedMessageCount: number;
  participantsCount?: number;
  participantsList?: Participant[];
  createdBy?: string;
  /** "classgroup" for a whole class. Of a row that the app has added by itself nobody knows, until the next load. */
  type?: string;
};

export type ConversationPage = {
  conversationsList: ConversationItem[];
  /** How many there are in all. */
  conversationsCount: number;
  /** Only what a search has found: nothing else belongs there. */
  isFound?: boolean;
};

export const pageOf = ({ conversationsList, conversationsCount }: ConversationPage): ConversationPage => ({
  conversationsCount,
  conversationsList: conversationsList.map((row) => ({
    ...row,
    type: row.type ?? '',
    // Null isn't nobody: the members' own page knows who they are.
    participantsList: row.participantsList ?? undefined,
  })),
});

export const ConversationListApi = {
  /** Never from the cache: what has been read or removed would come back. */
  loadViewModel: ({ top }: { top: number }, ...ends: Callbacks<{ listVm: ConversationPage }>) =>
    ApiClient.forcePost(
      '/mobile/conversation/classchatlist',
      { entityId: '', entityType: ENTITY_TYPE.CONVERSATION, top },
      ...withLists(ends, 'listVm.conversationsList', 'listVm.conversationsList.avatars'),
    ),

  searchConversation: ({ text, top }: { text: string; top: number }, ...ends: Callbacks<ConversationPage>) =>
    ApiClient.forceGet(
      `/mobile/conversation/search?text=${encodeURIComponent(text)}&top=${top}`,
      null,
      ...withLists(ends, 'conversationsList', 'conversationsList.avatars'),
    ),

  removeConversation: ({ conversationId }: { conversationId: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost(conversationPath(conversationId, 'remove'), {}, ...ends),
};

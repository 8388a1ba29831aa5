import { ENTITY_TYPE } from '#/common/Constants';
import type { Callbacks } from '#/common/callbacks';
import type { UserIcon } from '#/components/ui/Avatar';
import { ApiClient } from '#/services/apiClient/ApiClient';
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
/** The service may send nothing for an empty list. */
type Row = Omit<ConversationItem, 'avatars' | 'participantsList'> & {
  avatars?: UserIcon[] | null;
  participantsList?: Participant[] | null;
};
type Answer = Omit<ConversationPage, 'conversationsList'> & { conversationsList?: Row[] | null };

export const pageOf = ({ conversationsList, conversationsCount }: Answer): ConversationPage => ({
  conversationsCount,
  conversationsList: (conversationsList ?? []).map((row) => ({
    ...row,
    type: row.type ?? '',
    avatars: row.avatars ?? [],
    participantsList: row.participantsList ?? undefined,
  })),
});

export const ConversationListApi = {
  /** Never from the cache: what has been read or removed would come back. */
  loadViewModel: ({ top }: { top: number }, ...ends: Callbacks<{ listVm: Answer }>) =>
    ApiClient.forcePost(
      '/mobile/conversation/classchatlist',
      { entityId: '', entityType: ENTITY_TYPE.CONVERSATION, top },
      ...ends,
    ),

  searchConversation: ({ text, top }: { text: string; top: number }, ...ends: Callbacks<Answer>) =>
    ApiClient.forceGet(
      `/mobile/conversation/search?text=${encodeURIComponent(text)}&top=${top}`,
      null,
      ...ends,
    ),

  removeConversation: ({ conversationId }: { conversationId: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost(conversationPath(conversationId, 'remove'), {}, ...ends),
};

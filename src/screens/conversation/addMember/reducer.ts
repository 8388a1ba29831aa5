import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { Person } from '#/navigation/params';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { defineScreen } from '#/store/defineScreen';
import { ConversationApi } from '../common/ConversationApi';
import { withMembers } from '../common/members';
import type { Participant } from '../common/types';
import { memberSteps } from '../steps';

type InConversation = { conversationId: string };

const path = ({ conversationId }: InConversation, rest: string) =>
  `/mobile/conversation/${conversationId}/${rest}`;

const ConversationMemberApi = {
  addUsers: (
    fields: InConversation & { userList: Person[]; curUserId: string | null },
    ...ends: Callbacks<unknown>
  ) => {
    const { conversationId, userList } = fields;
    ApiClient.forcePost(path(fields, 'addusers'), { conversationId, userList }, ...ends);
  },

  removeUser: (
    fields: InConversation & { userId: string; isCurUser: boolean },
    ...ends: Callbacks<unknown>
  ) => ApiClient.forcePost(path(fields, `removeuser?userId=${fields.userId}`), {}, ...ends),

  updateSubject: (fields: InConversation & { newSubject: string }, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost(
      path(fields, `updatesubject?newSubject=${encodeURIComponent(fields.newSubject)}`),
      {},
      ...ends,
    ),
};

const INITIAL_STATE = {
  participants: [] as Participant[],
  /** The last name that the service has accepted here. */
  subject: null as string | null,
};

export const addMember = defineScreen(NamespaceRegistry.screens.conversation.addMember, INITIAL_STATE, {
  steps: {
    loadScreenView: { call: ConversationApi.loadScreenView },
    addMember: {
      as: memberSteps.addMember,
      call: ConversationMemberApi.addUsers,
      success: ({ participants }, _, { userList, curUserId }) => ({
        participants: withMembers(participants, userList, curUserId),
      }),
    },
    removeMember: {
      as: memberSteps.removeMember,
      call: ConversationMemberApi.removeUser,
      success: ({ participants }, _, { userId }) => ({
        participants: participants.filter(({ id }) => id !== userId),
      }),
    },
    updateSubject: {
      as: memberSteps.updateSubject,
      call: ConversationMemberApi.updateSubject,
      success: (_, __, { newSubject }) => ({ subject: newSubject }),
    },
  },
  changes: {
    updateParticipantsSuccess: ({ participants }, { data }: { data: Participant[] }) => ({
      participants: participants.length > 0 ? participants : data,
    }),
  },
});

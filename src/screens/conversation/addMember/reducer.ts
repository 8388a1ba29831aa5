import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { Person } from '#/navigation/params';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { defineScreen } from '#/store/defineScreen';
import { ConversationApi, conversationPath } from '../common/ConversationApi';
import { withMembers } from '../common/members';
import type { Participant } from '../common/types';
import { memberSteps } from '../steps';

type InConversation = { conversationId: string };

const ConversationMemberApi = {
  addUsers: (
    fields: InConversation & { userList: Person[]; curUserId: string | null },
    ...ends: Callbacks<unknown>
  ) => {
    const { conversationId, userList } = fields;
    ApiClient.forcePost(conversationPath(conversationId, 'addusers'), { conversationId, userList }, ...ends);
  },

  removeUser: (
    fields: InConversation & { userId: string; isCurUser: boolean },
    ...ends: Callbacks<unknown>
  ) => {
    const query = `userId=${encodeURIComponent(fields.userId)}`;
    ApiClient.forcePost(conversationPath(fields.conversationId, `removeuser?${query}`), {}, ...ends);
  },

  updateSubject: (fields: InConversation & { newSubject: string }, ...ends: Callbacks<unknown>) => {
    const query = `newSubject=${encodeURIComponent(fields.newSubject)}`;
    ApiClient.forcePost(conversationPath(fields.conversationId, `updatesubject?${query}`), {}, ...ends);
  },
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

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { Person } from '#/navigation/params';
import { step } from '#/store/step';

const KEY = NamespaceRegistry.screens.conversation.addMember;

type InConversation = { conversationId: string };

/** Changes of a conversation's members and name. The chat and the list follow them. */
export const memberSteps = {
  addMember: step<unknown, InConversation & { userList: Person[]; curUserId: string | null }>(
    `${KEY}.addMember`,
    ['conversationId', 'userList', 'curUserId'],
  ),
  /** `isCurUser`: the user has left. */
  removeMember: step<unknown, InConversation & { userId: string; isCurUser: boolean }>(
    `${KEY}.removeMember`,
    ['conversationId', 'userId', 'isCurUser'],
  ),
  updateSubject: step<unknown, InConversation & { newSubject: string }>(`${KEY}.updateSubject`, [
    'conversationId',
    'newSubject',
  ]),
};

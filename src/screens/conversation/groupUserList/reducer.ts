import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { UserIcon } from '#/components/ui/Avatar';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import { withLists } from '#/services/apiClient/withLists';
import { defineScreen } from '#/store/defineScreen';
import type { DoneOf } from '#/store/step';
import { conversationPath } from '../common/ConversationApi';
import type { Participant } from '../common/types';
import { memberSteps } from '../steps';

type InConversation = { conversationId: string };

type GroupChat = {
  subject: string;
  participantsCount: number;
  /** The first of them. */
  participantsList: Participant[];
  /** The user gets no notices of this conversation. */
  disabledPushNotification: boolean;
  avatars?: UserIcon[];
};

const GroupUserListApi = {
  /** Never from the cache: an old state of the switch would be switched over the wrong way. */
  loadScreenView: (
    fields: InConversation & { top: number },
    ...ends: Callbacks<{ groupChatVm: GroupChat }>
  ) =>
    ApiClient.forcePost(
      '/mobile/conversation/loadgroupuserview',
      fields,
      ...withLists(ends, 'groupChatVm.participantsList', 'groupChatVm.avatars'),
    ),

  getAllUsers: ({ conversationId }: InConversation, ...ends: Callbacks<Participant[]>) =>
    ApiClient.forceGet(conversationPath(conversationId, 'userlist'), null, ...withLists(ends)),

  /** The service switches over: a second call would switch back. */
  updatePushNotification: ({ conversationId }: InConversation, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost(conversationPath(conversationId, 'updatenotification'), {}, ...ends, ONCE),
};

const NOBODY: GroupChat = {
  subject: '',
  participantsCount: 0,
  participantsList: [],
  disabledPushNotification: false,
};

const INITIAL_STATE = {
  viewModel: null as GroupChat | null,
  allUsers: null as Participant[] | null,
  /** How often somebody has changed the name or the members since the screen was opened. */
  changes: 0,
};
type State = typeof INITIAL_STATE;

const switchOver = ({ viewModel }: State) => ({
  viewModel: viewModel && {
    ...viewModel,
    disabledPushNotification: !viewModel.disabledPushNotification,
  },
});
const countChange = ({ changes }: State) => ({ changes: changes + 1 });

export const groupUserList = defineScreen(
  NamespaceRegistry.screens.conversation.groupUserList,
  INITIAL_STATE,
  {
    steps: {
      loadScreenView: {
        call: GroupUserListApi.loadScreenView,
        success: (_, { groupChatVm }) => ({
          viewModel: { ...NOBODY, ...groupChatVm },
          allUsers: null,
        }),
      },
      getMoreStudents: {
        call: GroupUserListApi.getAllUsers,
        success: (_, allUsers: Participant[]) => ({ allUsers }),
      },
      // Each failure takes back its own change, whatever others are under way.
      updateDisableNotification: {
        call: GroupUserListApi.updatePushNotification,
        start: switchOver,
        failure: switchOver,
      },
    },
    hears: {
      [memberSteps.addMember.SUCCESS]: countChange,
      [memberSteps.updateSubject.SUCCESS]: countChange,
      // Who has left goes away from here.
      [memberSteps.removeMember.SUCCESS]: (state, { isCurUser }: DoneOf<typeof memberSteps.removeMember>) =>
        isCurUser ? {} : countChange(state),
    },
  },
);

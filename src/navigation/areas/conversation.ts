import { AddMemberScreen } from '#/screens/conversation/addMember/AddMemberScreen';
import { ChatScreen } from '#/screens/conversation/chat/ChatScreen';
import { GroupUserListScreen } from '#/screens/conversation/groupUserList/GroupUserListScreen';
import { ListScreen } from '#/screens/conversation/list/ListScreen';
import { ClassMessageScreen } from '#/screens/message/default/ClassMessageScreen';
import { ClassNetworkScreen } from '#/screens/network/default/ClassNetworkScreen';
import type { AreaScreens } from '../routes';

export const screens: AreaScreens<'conversation' | 'message' | 'network'> = {
  'screens.conversation.list': () => ListScreen,
  'screens.conversation.chat': () => ChatScreen,
  'screens.conversation.groupUserList': () => GroupUserListScreen,
  'screens.conversation.addMember': () => AddMemberScreen,
  'screens.message.default': () => ClassMessageScreen,
  'screens.network.default': () => ClassNetworkScreen,
};

import { StyleSheet } from 'react-native';

import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import type { RoomInfo } from '#/services/rooms/types';
import { ChatInputBar } from './ChatInputBar';
import { ChatPanel } from './ChatPanel';
import type { ChatStore } from './ChatStore';

type Props = {
  roomInfo: RoomInfo;
  chatStore: ChatStore;
  onShare: () => void;
  onFollow: () => void;
  onUserMenu: (userId: string, x: number, y: number) => void;
};

/** All that is below a room's header. */
export const TalkRoomView = ({ roomInfo, chatStore, onShare, onFollow, onUserMenu }: Props) => (
  <KeyboardAvoidingView style={styles.fill}>
    <ChatPanel chatStore={chatStore} onUserMenu={onUserMenu} />
    <ChatInputBar chatStore={chatStore} roomInfo={roomInfo} onShare={onShare} onFollow={onFollow} />
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });

/*
 * Stacks the seats, the chat and the input bar in a view that makes room for the keyboard. What
 * only the lower two need is taken out of the props and the rest goes to `VideoPanel` in one
 * piece. `onUserMenu` serves seats and chat alike, and both chat parts share one `chatStore`.
 */
import { StyleSheet } from 'react-native';

import { KeyboardAvoidingView } from '#/components/ui/KeyboardAvoidingView';
import type { RoomInfo } from '#/services/rooms/types';
import { ChatInputBar } from './ChatInputBar';
import { ChatPanel } from './ChatPanel';
import type { ChatStore } from './ChatStore';
import { VideoPanel } from './VideoPanel';

type Props = {
  roomInfo: RoomInfo;
  chatStore: ChatStore;
  mediaTest: boolean;
  onShare: () => void;
  onFollow: () => void;
  onUserMenu: (userId: string, x: number, y: number) => void;
};

/** All that is below a room's header. */
export const TalkRoomView = ({ chatStore, onShare, onFollow, ...seats }: Props) => (
  <KeyboardAvoidingView style={styles.fill}>
    <VideoPanel {...seats} />
    <ChatPanel chatStore={chatStore} onUserMenu={seats.onUserMenu} />
    <ChatInputBar chatStore={chatStore} roomInfo={seats.roomInfo} onShare={onShare} onFollow={onFollow} />
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });

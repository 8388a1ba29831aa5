import { StyleSheet, View } from 'react-native';

import type { RoomMedia } from '#/services/rooms/RoomMedia';
import { RoomService } from '#/services/rooms/RoomService';
import type { PKPlayer, PKState, RoomInfo } from '#/services/rooms/types';
import { ChatInputBar } from './ChatInputBar';
import { ChatPanel } from './ChatPanel';
import type { ChatStore } from './ChatStore';
import { PKDialogue } from './PKDialogue';
import { VideoPanel } from './VideoPanel';

type Props = {
  roomInfo: RoomInfo;
  pkstate: PKState;
  chatStore: ChatStore;
  media: RoomMedia;
  mediaTest: boolean;
  onShare: () => void;
  onFollow: () => void;
  onUserMenu: (userId: string, x: number, y: number) => void;
  onAlreadyPKUser1: (player: PKPlayer) => void;
};

/** All that is below a room's header. A battle covers the chat. */
export const RoomView = ({ chatStore, media, onShare, onFollow, ...seats }: Props) => (
  <>
    <VideoPanel {...seats} />
    <View style={styles.chat}>
      <ChatPanel chatStore={chatStore} onUserMenu={seats.onUserMenu} />
      <ChatInputBar chatStore={chatStore} roomInfo={seats.roomInfo} onShare={onShare} onFollow={onFollow} />
      {seats.pkstate.state > RoomService.PK_STATE_WAIT && (
        <PKDialogue pkstate={seats.pkstate} media={media} />
      )}
    </View>
  </>
);

const styles = StyleSheet.create({
  // While somebody types, the seats make way for it.
  chat: { flex: 1, minHeight: 170 },
});

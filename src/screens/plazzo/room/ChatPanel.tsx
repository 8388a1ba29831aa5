import { useEffect } from 'react';
import { StyleSheet } from 'react-native';

import { AppColors } from '#/common/theme';
import { ChatView } from '#/components/ui/ChatView/ChatView';
import { RoomService } from '#/services/rooms/RoomService';
import { serverText, showToast, t } from '../common/texts';
import type { ChatStore } from './ChatStore';

type Props = {
  chatStore: ChatStore;
  /** Somebody's name or picture was touched, there in the window. */
  onUserMenu: (userId: string, x: number, y: number) => void;
};

const { LEAVE_ROOM_REJOIN, LEAVE_ROOM_KICKOUT } = RoomService;

/** Writes down what happens in the room. */
function listenFor(chat: ChatStore) {
  const { events } = RoomService;
  const userOf = (userId: string) => RoomService.getUser(userId);
  const isMe = (userId: string) => userId === RoomService.userid;
  return [
    events.on('error', (message) => chat.addPlainTip(serverText(message))),
    events.on('onJoin', (user) => chat.addJoin(user)),
    events.on('onLeave', (userId, reason) => {
      if (isMe(userId) && reason === LEAVE_ROOM_REJOIN) chat.addTip(t('userLoginAtOtherPlace'));
      else if (reason === LEAVE_ROOM_KICKOUT) chat.addKickout(userOf(userId));
      else chat.addLeave(userOf(userId));
    }),
    events.on('onChatMsg', ({ from, text }) => {
      // What one has sent oneself stands there already.
      if (!isMe(from)) chat.addTextMsg(userOf(from), text);
    }),
    events.on('onBanChat', ({ userid, minutes }) => chat.addBanChat(userOf(userid), minutes)),
    events.on('stopVideo', ({ userid, operid }) => {
      if (!userid || !operid || operid === userid) return;
      chat.addDownMic(userOf(userid));
      if (isMe(userid)) showToast(t('you are down mic by owner'));
    }),
    events.on('onAddBlack', ({ userid }) => chat.addBlacklist(userOf(userid))),
  ];
}

/** The room's chat. It also tells who comes and goes. */
export function ChatPanel({ chatStore, onUserMenu }: Props) {
  useEffect(() => {
    const stops = listenFor(chatStore);
    return () => {
      for (const stop of stops) stop();
    };
  }, [chatStore]);

  return (
    <ChatView
      store={chatStore}
      style={styles.chat}
      onClick={({ url, globalX, globalY }) => {
        const [kind, userId = ''] = url.replace(/^.*?:\/\//, '').split('/');
        if (kind === 'user' && userId.trim()) onUserMenu(userId.trim(), globalX, globalY);
      }}
    />
  );
}

const styles = StyleSheet.create({
  chat: { flex: 1, backgroundColor: AppColors.cardBackground },
});

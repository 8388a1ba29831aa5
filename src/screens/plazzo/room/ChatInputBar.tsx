import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { AppColors, AppSizes, TextLooks } from '#/common/theme';
import { Footer } from '#/components/ui/Page';
import { Text } from '#/components/ui/Text';
import { TextInput } from '#/components/ui/TextInput';
import { Touchable } from '#/components/ui/Touchable';
import { focus } from '#/platform/focus';
import { Icon } from '#/platform/icons';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { showRefusal, t } from '../common/texts';
import type { ChatStore } from './ChatStore';

type Props = {
  chatStore: ChatStore;
  roomInfo: RoomInfo;
  onShare: () => void;
  onFollow: () => void;
};

/** Where one writes to the room, brings friends, and follows it. */
export function ChatInputBar({ chatStore, roomInfo, onShare, onFollow }: Props) {
  const [text, setText] = useState('');
  const { isFollowed, ownerId } = roomInfo;

  const _handleSendMessage = () => {
    if (text === '') return;
    setText('');
    RoomService.sendChatMsg({ text }, (reply) => {
      showRefusal(reply);
      // What couldn't be sent may be tried again, unless something else has been begun.
      if (reply.error) setText((typed) => typed || text);
      else chatStore.addTextMsg(RoomService.getMyUser(), text);
    });
  };

  return (
    <Footer style={styles.bar}>
      <Touchable accessibilityLabel={t('inviteFriends')} hitSlop={7} style={styles.invite} onPress={onShare}>
        <Icon name="person-add" size={16} color={AppColors.link} />
      </Touchable>
      {ownerId !== RoomService.getUserId() && (
        <Touchable hitSlop={7} style={[styles.follow, isFollowed && styles.followed]} onPress={onFollow}>
          <Text look="note" style={styles.followText}>
            {t(isFollowed ? 'followed' : 'follow')}
          </Text>
        </Touchable>
      )}
      <TextInput
        placeholder={t('say a few words')}
        placeholderTextColor={AppColors.placeholder}
        accessibilityLabel={t('say a few words')}
        underlineColorAndroid="transparent"
        maxLength={1000}
        returnKeyType="send"
        submitBehavior="submit"
        style={styles.field}
        value={text}
        onChangeText={setText}
        onSubmitEditing={_handleSendMessage}
      />
      {text !== '' && (
        <Touchable {...focus.untouched} style={styles.send} onPress={_handleSendMessage}>
          <Text look="strong" style={styles.sendText}>
            {t('send')}
          </Text>
        </Touchable>
      )}
    </Footer>
  );
}

const styles = StyleSheet.create({
  bar: { paddingHorizontal: AppSizes.paddingSml },
  invite: {
    width: 30,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 15,
    backgroundColor: AppColors.light,
  },
  follow: {
    height: 30,
    justifyContent: 'center',
    paddingHorizontal: AppSizes.paddingSml,
    borderRadius: 15,
    backgroundColor: AppColors.accent,
  },
  followed: { backgroundColor: AppColors.light },
  followText: { color: AppColors.textPrimary, fontWeight: '500' },
  field: {
    flex: 1,
    minWidth: 0,
    height: 40,
    paddingHorizontal: AppSizes.edge,
    borderRadius: 20,
    backgroundColor: AppColors.background,
    color: AppColors.textPrimary,
    fontSize: TextLooks.body.fontSize,
  },
  send: { minWidth: AppSizes.touch, height: AppSizes.touch, alignItems: 'center', justifyContent: 'center' },
  sendText: { color: AppColors.link },
});

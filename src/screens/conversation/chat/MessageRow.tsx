import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { getAvatarStr } from '#/common/utils/users';
import { Avatar, type UserIcon } from '#/components/ui/Avatar';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { HtmlMessageText } from '../common/HtmlMessageText';
import { isSameDay } from '../common/times';
import { ChatDaySeparator } from './ChatDaySeparator';
import type { ChatItem } from './messages';

type Props = {
  item: ChatItem;
  /** The one before it in time. */
  previous?: ChatItem;
  isOwn: boolean;
  /** Of whoever has no photo. */
  icon?: UserIcon;
  onPress: () => void;
  onLongPress: (item: ChatItem) => void;
};

/** A message beside its sender's picture. The name stands above the first of several. */
export const MessageRow = memo(function MessageRow({ item, previous, isOwn, icon, ...does }: Props) {
  const { user, createdAt } = item;
  const goesOn = previous?.user._id === user._id && isSameDay(previous.createdAt, createdAt);
  const letters = icon ?? { isUseAvatar: Boolean(user.name), avatarName: getAvatarStr(user.name) };
  return (
    <View style={goesOn ? styles.next : styles.first}>
      <ChatDaySeparator currentMessage={item} previousMessage={previous} />
      {!goesOn && (
        <Text look="caption" numberOfLines={1} style={[styles.name, isOwn && styles.ownName]}>
          {user.name}
        </Text>
      )}
      <View style={[styles.row, isOwn && styles.ownRow]}>
        <Avatar icon={user.avatar?.photo || user.avatar?.isUseAvatar ? user.avatar : letters} size={AVATAR} />
        <Touchable
          accessibilityRole="text"
          style={[styles.bubble, isOwn && styles.ownBubble]}
          onPress={does.onPress}
          onLongPress={() => does.onLongPress(item)}
        >
          <View style={[styles.tip, isOwn ? styles.ownTip : styles.othersTip]} />
          <HtmlMessageText currentMessage={item} position={isOwn ? 'right' : 'left'} />
        </Touchable>
      </View>
    </View>
  );
});

const AVATAR = 40;
const TIP = 8;
const GAP = 10;

const styles = StyleSheet.create({
  first: { gap: AppSizes.paddingXs, paddingTop: 15 },
  next: { paddingTop: AppSizes.paddingXs, gap: AppSizes.paddingXs },
  name: { marginHorizontal: AppSizes.edge + AVATAR + GAP },
  ownName: { textAlign: 'right' },
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: GAP, paddingHorizontal: AppSizes.edge },
  ownRow: { flexDirection: 'row-reverse' },
  bubble: {
    // Level with the picture on both sides, and clear of the other edge.
    maxWidth: AppSizes.screen.width - 130,
    minHeight: AVATAR,
    justifyContent: 'center',
    paddingHorizontal: 12,
    paddingVertical: 9,
    borderRadius: AppSizes.corner,
    backgroundColor: AppColors.cardBackground,
  },
  ownBubble: { backgroundColor: AppColors.link },
  tip: {
    position: 'absolute',
    top: (AVATAR - TIP) / 2,
    width: TIP,
    height: TIP,
    transform: [{ rotate: '45deg' }],
  },
  othersTip: { left: -TIP / 2 + 1, backgroundColor: AppColors.cardBackground },
  ownTip: { right: -TIP / 2 + 1, backgroundColor: AppColors.link },
});

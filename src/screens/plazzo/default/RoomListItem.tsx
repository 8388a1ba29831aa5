import { memo } from 'react';
import { StyleSheet, View } from 'react-native';

import { AppColors, AppSizes } from '#/common/theme';
import { Avatar } from '#/components/ui/Avatar';
import { Text } from '#/components/ui/Text';
import { Touchable } from '#/components/ui/Touchable';
import { Icon } from '#/platform/icons';
import { ROOM_TYPE } from '#/services/rooms/constants';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { t } from '#/translations';
import { colors } from '../colors';

type Props = {
  item: RoomInfo;
  onFollow: (room: RoomInfo) => void;
  onJoinRoom: (room: RoomInfo) => void;
};

/** One room of a list: a tap on its card leads in. */
export const RoomListItem = memo(function RoomListItem({ item, onFollow, onJoinRoom }: Props) {
  const { roomNo, onlineCount, roomType, icon, notice, name, followCount, isFollowed } = item;
  const isTalk = roomType === ROOM_TYPE.talk;
  const isOwn = item.ownerId === RoomService.getUserId();
  return (
    <View style={styles.item}>
      <View style={styles.line}>
        <Text look="note">{`${t('screens.plazzo.default:roomId')}:${roomNo}`}</Text>
        <Text look="note">
          <Text style={styles.count}>{onlineCount}</Text>
          {t('screens.plazzo.default:online')}
        </Text>
      </View>
      <View style={styles.card}>
        <Text look="caption" style={[styles.badge, { backgroundColor: isTalk ? colors.talk : colors.pk }]}>
          {t(isTalk ? 'screens.plazzo.default:talk' : 'screens.plazzo.default:pk')}
        </Text>
        <Touchable accessibilityLabel={name} style={styles.main} onPress={() => onJoinRoom(item)}>
          <Avatar icon={icon} size={74} letterSize={36} radius={8} style={styles.icon} />
          <Text look="body" numberOfLines={3} style={styles.notice}>
            {notice}
          </Text>
        </Touchable>
        <View style={styles.bottom}>
          {/* For a finger only: the button above says it all. */}
          <Touchable
            accessible={false}
            accessibilityRole="none"
            tabIndex={-1}
            style={styles.names}
            onPress={() => onJoinRoom(item)}
          >
            <Text look="note" numberOfLines={2} style={styles.name}>
              {name}
            </Text>
            <View style={styles.divider} />
            <Icon name="heart-outline" size={16} color={AppColors.textQuiet} />
            <Text look="note" style={styles.followers}>
              {followCount}
              {t('screens.plazzo.default:people')}
            </Text>
          </Touchable>
          <Touchable
            disabled={isOwn}
            hitSlop={7}
            style={[styles.follow, isFollowed && styles.followed]}
            onPress={() => onFollow(item)}
          >
            {!isFollowed && <Icon name="add" size={18} color={AppColors.textPrimary} />}
            <Text look="note" style={styles.followText}>
              {t(isFollowed ? 'screens.plazzo.default:followed' : 'screens.plazzo.default:follow')}
            </Text>
          </Touchable>
        </View>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  item: { gap: 5, paddingHorizontal: AppSizes.edge, paddingTop: AppSizes.edge },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  count: { fontWeight: '700', color: AppColors.ground.warning },
  card: { borderRadius: AppSizes.corner, overflow: 'hidden', backgroundColor: AppColors.cardBackground },
  main: { flexDirection: 'row', alignItems: 'flex-start', gap: AppSizes.edge, padding: AppSizes.edge },
  icon: { width: 88 },
  // Clear of the badge, which is as wide as its word.
  notice: { flex: 1, paddingRight: 30 },
  badge: {
    position: 'absolute',
    top: 0,
    right: 0,
    minWidth: 36,
    paddingHorizontal: AppSizes.paddingSml,
    paddingVertical: 3,
    borderBottomLeftRadius: 8,
    overflow: 'hidden',
    textAlign: 'center',
    fontWeight: '700',
    color: AppColors.textPrimary,
  },
  bottom: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: AppSizes.edge,
    paddingVertical: AppSizes.paddingSml,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: AppColors.border,
  },
  names: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center' },
  // Half of the card.
  name: { maxWidth: '67%', flexShrink: 1, color: AppColors.textPrimary, fontWeight: '700' },
  divider: {
    width: StyleSheet.hairlineWidth,
    height: 16,
    marginHorizontal: AppSizes.paddingSml,
    backgroundColor: AppColors.border,
  },
  followers: { flexShrink: 0, marginHorizontal: AppSizes.paddingXs },
  follow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 3,
    minWidth: 76,
    height: 30,
    paddingHorizontal: AppSizes.paddingSml,
    borderRadius: 15,
    backgroundColor: AppColors.accent,
  },
  followed: { backgroundColor: AppColors.light },
  followText: { color: AppColors.textPrimary, fontWeight: '500' },
});

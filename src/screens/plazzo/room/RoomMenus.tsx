import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type MenuItem, PopupMenu } from '#/components/ui/PopupMenu';
import { NavigationService } from '#/navigation/NavigationService';
import { ROOM_TYPE } from '#/services/rooms/constants';
import { RoomService } from '#/services/rooms/RoomService';
import { showRefusal, t } from '../common/texts';

/** What may be done with somebody, as far as one's own rights go. */
const itemsFor = (userId: string, addBlacklist: (userId: string) => void): MenuItem[] => {
  const isMe = userId === RoomService.userid;
  const may = (right: string) => !isMe && RoomService.hasRights(right);
  const items: MenuItem[] = [];
  if (may('banchat'))
    items.push({
      text: t('banTextChat'),
      onPress: () =>
        NavigationService.navigateToPage(null, NamespaceRegistry.screens.plazzo.banChat, { userid: userId }),
    });
  if (may('addblack')) items.push({ text: t('addBlacklist'), onPress: () => addBlacklist(userId) });
  const isSeated = RoomService.userVideo(userId) !== null;
  if (isSeated && (isMe || may('downmic')) && RoomService.info.roomType === ROOM_TYPE.talk)
    items.push({ text: t('downMic'), onPress: () => RoomMenus.stopMic(userId) });
  return items;
};

type Place = { x: number; y: number; onHide: () => void };

/** The small menus of a room. */
export const RoomMenus = {
  /** Whether there is anything to do with this person. */
  hasItems: (userId: string) => itemsFor(userId, () => {}).length > 0,

  renderUserMenu: (userId: string, addBlacklist: (userId: string) => void, place: Place) => (
    <PopupMenu {...place} title={RoomService.getUser(userId).name} items={itemsFor(userId, addBlacklist)} />
  ),

  /** For whoever holds a seat and wants to go. */
  renderCloseMenu: (onCloseRoom: () => void, place: Place) => (
    <PopupMenu
      {...place}
      items={[
        { text: t('closeMic'), onPress: () => RoomMenus.stopMic(RoomService.userid) },
        { text: t('closeRoom'), onPress: onCloseRoom },
      ]}
    />
  ),

  /** Takes somebody off his seat. */
  stopMic(userId: string) {
    const seat = RoomService.userVideo(userId);
    if (seat) RoomService.stopMic({ vindex: seat.index }, showRefusal);
  },
};

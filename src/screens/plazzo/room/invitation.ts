/*
 * Builds the link and text of an invitation and reminds a visitor to send one. A timer watches the
 * length of the stay, then the key-value store tells whether this user was already reminded today.
 * The notes carry the user id in their key, so two users of one device don't share them.
 */
import { AppConfig } from '#/common/AppConfig';
import { CALL_UP_APP_TYPE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import { keyValueStore } from '#/platform/keyValueStore';
import { ROOM_TYPE } from '#/services/rooms/constants';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomInfo } from '#/services/rooms/types';
import { t } from '../common/texts';

const INVITATION =
  "{{name}} invite you join plazzo's {{type}} chatroom, click link to join chatroom {{link}}, roomid {{roomid}}";

const CHECK = 10_000;
const MINUTE = 60_000;

/** What is handed on to friends. The link opens the room in their app. */
export function invitationTo({ roomNo, roomType }: RoomInfo) {
  const query = `callUpApp=${CALL_UP_APP_TYPE.PLAZZO}&action=joinroom&roomno=${roomNo}`;
  const url = `${AppConfig.APP_SERVICE_BASE}/CallUpApp.aspx?${query}`;
  const { name } = RoomService.getMyUser();
  const type = t(roomType === ROOM_TYPE.pk ? 'pk' : 'talk');
  return {
    url,
    title: t('plazzo chatroom'),
    message: t(INVITATION, { name, type, link: url, roomid: roomNo }),
  };
}

const keyOf = (what: 'popup' | 'talk') => `room.share.${what}.${RoomService.getUserId()}`;
const noteNow = (what: 'popup' | 'talk') => keyValueStore.setItem(keyOf(what), new Date().toISOString());

export const noteSharedTalk = () => void noteNow('talk').catch(Logger.log);

/**
 * Local calendar days are compared, not 24 hours: 23:50 and 00:10 are two days. The note is
 * written before the answer, so if writing fails, the popup stays away and the error is logged.
 */
async function isFirstToday() {
  const last = await keyValueStore.getItem(keyOf('popup'));
  if (last && new Date(last).toDateString() === new Date().toDateString()) return false;
  await noteNow('popup');
  return true;
}

/**
 * Whoever has been in a talk room for some minutes is told, once a day, that friends may come, too. Gives what ends the
 * waiting.
 */
export function remindOfFriends(isTalkRoom: () => boolean, show: (minutes: number) => void) {
  const start = Date.now();
  const timer = setInterval(() => {
    // Read anew at each check, so a value that changes during the wait counts; 0 or none gives 5.
    // The popup is then due at the first check after 300 seconds.
    const minutes = AppConfig.PZK_TRIGGER_POPUP_MINUTES || 5;
    if (Date.now() - start < minutes * MINUTE) return;
    // The timer ends before the room type is looked at, so whoever is not in a talk room at that
    // moment is not reminded later by this call.
    clearInterval(timer);
    if (isTalkRoom()) isFirstToday().then((isFirst) => isFirst && show(minutes), Logger.log);
  }, CHECK);
  return () => clearInterval(timer);
}

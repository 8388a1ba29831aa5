import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { keyValueStore } from '#/platform/keyValueStore';
import { RoomService } from '#/services/rooms/RoomService';

const CHECK = 10_000;
const MINUTE = 60_000;

const keyOf = (what: 'popup' | 'talk') => `room.share.${what}.${RoomService.getUserId()}`;
const noteNow = (what: 'popup' | 'talk') => keyValueStore.setItem(keyOf(what), new Date().toISOString());

export const noteSharedTalk = () => void noteNow('talk').catch(Logger.log);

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
    const minutes = AppConfig.PZK_TRIGGER_POPUP_MINUTES || 5;
    if (Date.now() - start < minutes * MINUTE) return;
    clearInterval(timer);
    if (isTalkRoom()) isFirstToday().then((isFirst) => isFirst && show(minutes), Logger.log);
  }, CHECK);
  return () => clearInterval(timer);
}

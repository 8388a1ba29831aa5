import { ROOM_TYPE } from '#/services/rooms/constants';
import { MediaPermissions } from '#/services/rooms/MediaPermissions';
import { RoomService } from '#/services/rooms/RoomService';
import { showRefusal, t } from '../common/texts';

/** Takes a free seat, if the microphone is allowed. */
export async function startMic(vindex: number, isWanted = true) {
  if (await MediaPermissions.checkPermission(t, isWanted)) RoomService.startMic({ vindex }, showRefusal);
}

/** The owner of a room for talking sits down by herself, once a visit. Gives what ends the waiting for it. */
export function seatOwner() {
  let isDone = false;
  let isSetting = false;
  const { events } = RoomService;
  const sit = () => {
    const { info, userid } = RoomService;
    if (isDone || isSetting || !RoomService.isRoomOwner() || info.roomType !== ROOM_TYPE.talk) return;
    if (RoomService.userVideo(userid)) return;
    isDone = true;
    void startMic(0, false);
  };
  const stops = [
    events.on('onRoomInfo', sit),
    events.on('onRoomSetting', (isOpen) => {
      isSetting = isOpen;
      sit();
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

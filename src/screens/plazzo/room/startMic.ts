import { ROOM_TYPE } from '#/services/rooms/constants';
import { MediaPermissions } from '#/services/rooms/MediaPermissions';
import type { RoomClient } from '#/services/rooms/RoomClient';
import { RoomService } from '#/services/rooms/RoomService';
import { showRefusal, t } from '../common/texts';

/** The visit for which a seat is being asked. */
let asking: RoomClient | undefined;

/** Takes a free seat, if the microphone is allowed. A second tap meanwhile asks for nothing more. */
export async function startMic(vindex: number, isWanted = true) {
  const { client } = RoomService;
  if (!client || asking === client) return;
  asking = client;
  const end = () => {
    if (asking === client) asking = undefined;
  };
  if (!(await MediaPermissions.checkPermission(t, isWanted))) return end();
  RoomService.startMic({ vindex }, (reply) => {
    end();
    showRefusal(reply);
  });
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

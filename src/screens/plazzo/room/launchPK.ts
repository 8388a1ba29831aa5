import { ROOM_TYPE } from '#/services/rooms/constants';
import { MediaConfig } from '#/services/rooms/MediaConfig';
import { MediaPermissions } from '#/services/rooms/MediaPermissions';
import { ownRole } from '#/services/rooms/PKSpeaker';
import { RoomService } from '#/services/rooms/RoomService';
import type { PKPlayer } from '#/services/rooms/types';
import { showRefusal, t } from '../common/texts';

/** In a battle one has to be heard. Without a microphone there is none. */
async function getHeard(isWanted = true) {
  if (!(await MediaPermissions.checkPermission(t, isWanted))) return false;
  MediaConfig.setAudioEnabled(true);
  return true;
}

/** Challenges everybody in the room. `onAlreadyPKUser1` tells that somebody else has been faster. */
export async function launchPK(onAlreadyPKUser1: (player: PKPlayer) => void, isWanted = true) {
  if (!(await getHeard(isWanted))) return;
  RoomService.launchPK({}, (reply) => {
    const { message, user1 } = reply;
    if (message !== 'alreadyPKUser1' || !user1) showRefusal(reply);
    else if (user1.uid !== RoomService.userid) onAlreadyPKUser1(user1);
  });
}

export async function acceptPK() {
  if (!(await getHeard())) return;
  RoomService.acceptPK({}, (reply) => {
    // Of two taps the second is refused, and by then one is a player.
    if (ownRole() === undefined) showRefusal(reply);
  });
}

/** Where only the owner may launch battles, there is always one: whenever she has no seat, she launches the next. */
export function launchForOwner(isReading: () => boolean, onAlreadyPKUser1: (player: PKPlayer) => void) {
  let isSetting = false;
  const launchNext = () => {
    const { info } = RoomService;
    if (info.roomType !== ROOM_TYPE.pk || info.challengeType !== 0 || !RoomService.isRoomOwner()) return;
    if (isSetting || isReading()) return;
    void launchPK(onAlreadyPKUser1, false);
  };
  const launch = () => {
    if (!RoomService.userVideo(RoomService.userid)) launchNext();
  };
  return {
    /** After a battle, from which she may still have her seat. */
    launchNext,
    listen() {
      const stops = [
        RoomService.events.on('onRoomInfo', launch),
        RoomService.events.on('onRoomSetting', (isOpen) => {
          isSetting = isOpen;
          launch();
        }),
      ];
      return () => {
        for (const stop of stops) stop();
      };
    },
  };
}

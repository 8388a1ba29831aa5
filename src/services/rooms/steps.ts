import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { step } from '#/store/step';
import type { FollowAnswer } from './RoomApi';
import type { RoomAck, RoomInfo } from './types';

const { room, noticeSetting, chmodeSetting, passwdSetting } = NamespaceRegistry.screens.plazzo;

/** What happens in a room or its settings, for the lists that show the same room. */
export const roomSteps = {
  followRoom: step<FollowAnswer>(`${room}.followRoom`),
  unfollowRoom: step<FollowAnswer>(`${room}.unfollowRoom`),
  setRoomNotice: step<RoomAck<RoomInfo>>(`${noticeSetting}.setRoomNotice`),
  setRoomChmode: step<RoomAck<RoomInfo>>(`${chmodeSetting}.setRoomChmode`),
  setRoomPasswd: step<RoomAck<RoomInfo>>(`${passwdSetting}.setRoomPasswd`),
};

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { RoomApi } from '#/services/rooms/RoomApi';
import { roomSteps } from '#/services/rooms/steps';
import { defineScreen } from '#/store/defineScreen';
import { changeSetting } from '../common/roomSteps';

/** The longest password that a room can have. */
export const PASSWORD_LENGTH = 16;

export const passwdSetting = defineScreen(
  NamespaceRegistry.screens.plazzo.passwdSetting,
  {},
  {
    steps: {
      loadScreenView: { call: RoomApi.loadScreenView },
      setRoomPasswd: { as: roomSteps.setRoomPasswd, call: changeSetting<string>('password') },
    },
  },
);

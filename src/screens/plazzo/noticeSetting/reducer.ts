import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { RoomApi } from '#/services/rooms/RoomApi';
import { roomSteps } from '#/services/rooms/steps';
import { defineScreen } from '#/store/defineScreen';
import { changeSetting } from '../common/roomSteps';

export const noticeSetting = defineScreen(
  NamespaceRegistry.screens.plazzo.noticeSetting,
  {},
  {
    steps: {
      loadScreenView: { call: RoomApi.loadScreenView },
      setRoomNotice: { as: roomSteps.setRoomNotice, call: changeSetting<string>('notice') },
    },
  },
);

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { RoomApi } from '#/services/rooms/RoomApi';
import { roomSteps } from '#/services/rooms/steps';
import { defineScreen } from '#/store/defineScreen';
import { changeSetting } from '../common/roomSteps';

export const chmodeSetting = defineScreen(
  NamespaceRegistry.screens.plazzo.chmodeSetting,
  {},
  {
    steps: {
      loadScreenView: { call: RoomApi.loadScreenView },
      setRoomChmode: { as: roomSteps.setRoomChmode, call: changeSetting<number>('ChallengeType') },
    },
  },
);

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { RoomApi } from '#/services/rooms/RoomApi';
import { RoomService } from '#/services/rooms/RoomService';
import { roomSteps } from '#/services/rooms/steps';
import type { RoomAck, RoomInfo } from '#/services/rooms/types';
import { defineScreen } from '#/store/defineScreen';
import { askRoom, changeSetting } from '../common/roomSteps';

type State = { roomInfo: Partial<RoomInfo> };

const takeRoom = (_: State, { data }: RoomAck<RoomInfo>): Partial<State> => ({ roomInfo: data ?? {} });
/** The editors lie over the settings, which show at once what was saved there. */
const hearEditor = (state: State, { data }: { data: RoomAck<RoomInfo> }) => takeRoom(state, data);

export const roomSetting = defineScreen(
  NamespaceRegistry.screens.plazzo.roomSetting,
  { roomInfo: {} } as State,
  {
    steps: {
      loadScreenView: { call: RoomApi.loadScreenView },
      loadRoomInfo: {
        call: askRoom((_: undefined, callback: (reply: RoomAck<RoomInfo>) => void) =>
          RoomService.roomInfo(callback),
        ),
        success: takeRoom,
      },
      setRoomPasswd: { call: changeSetting<string>('password'), success: takeRoom },
    },
    hears: {
      [roomSteps.setRoomNotice.SUCCESS]: hearEditor,
      [roomSteps.setRoomChmode.SUCCESS]: hearEditor,
      [roomSteps.setRoomPasswd.SUCCESS]: hearEditor,
    },
  },
);

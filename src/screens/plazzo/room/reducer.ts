import type { Callbacks, OnFailure, OnSuccess } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { RoomApi } from '#/services/rooms/RoomApi';
import { RoomService } from '#/services/rooms/RoomService';
import { roomSteps } from '#/services/rooms/steps';
import type { RoomAck, RoomInfo } from '#/services/rooms/types';
import { defineScreen } from '#/store/defineScreen';
import { serverText } from '../common/texts';

const noToken = { token: '', expireTime: 0 };

type LoadAnswer = {
  aliYunToken: typeof noToken;
  aliYunIntToken: typeof noToken;
  speechConfig?: { serverBaseUrl: string; useOurServer: boolean };
};

export const room = defineScreen(
  NamespaceRegistry.screens.plazzo.room,
  {
    speechRecognitionSettings: {
      aliYunToken: noToken,
      aliYunIntToken: noToken,
      serverBaseUrl: '',
      useOurServer: false,
    },
  },
  {
    steps: {
      loadScreenView: {
        call: (_: undefined, ...ends: Callbacks<LoadAnswer>) =>
          ApiClient.post('/mobile/plazzo/loadscreenview', {}, ...ends),
        success: (_, { aliYunToken, aliYunIntToken, speechConfig }) => ({
          speechRecognitionSettings: {
            aliYunToken,
            aliYunIntToken,
            serverBaseUrl: speechConfig?.serverBaseUrl ?? '',
            useOurServer: speechConfig?.useOurServer ?? false,
          },
        }),
      },
      followRoom: { as: roomSteps.followRoom, call: RoomApi.follow },
      unfollowRoom: { as: roomSteps.unfollowRoom, call: RoomApi.unfollow },
      setRoomType: {
        call: ({ type }: { type: number }, onSuccess: OnSuccess<RoomAck<RoomInfo>>, onFailure: OnFailure) =>
          RoomService.updateSetting({ key: 'roomType', value: type }, (reply) => {
            if (reply.error) onFailure({ code: reply.error, message: serverText(reply.message) });
            else onSuccess(reply);
          }),
      },
    },
  },
);

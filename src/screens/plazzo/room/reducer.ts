/*
 * Defines the room screen's part of the store: the settings for speech recognition, and the steps
 * to load them, follow or unfollow the room and change its type. A successful `loadScreenView`
 * replaces the whole settings object, so a field added to the initial state has to be filled
 * there, too.
 */
import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { RoomApi } from '#/services/rooms/RoomApi';
import { roomSteps } from '#/services/rooms/steps';
import { defineScreen } from '#/store/defineScreen';
import { changeSetting } from '../common/roomSteps';

/**
 * One object serves as the start value of both tokens, so it must not be changed in place.
 */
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
        // `speechConfig` may be absent from the answer; its two fields then get the same values as
        // at the start.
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
      setRoomType: { call: changeSetting<number>('roomType') },
    },
  },
);

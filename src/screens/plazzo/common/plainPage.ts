import { RoomApi } from '#/services/rooms/RoomApi';
import { defineScreen } from '#/store/defineScreen';

/** The slice of a page that keeps nothing in the store. */
export const plainPage = <Name extends string>(name: Name) =>
  defineScreen(name, {}, { steps: { loadScreenView: { call: RoomApi.loadScreenView } } });

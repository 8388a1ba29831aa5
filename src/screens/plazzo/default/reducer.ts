import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type FollowAnswer, RoomApi, type RoomListFilter, type RoomPage } from '#/services/rooms/RoomApi';
import { roomSteps } from '#/services/rooms/steps';
import type { RoomAck, RoomInfo } from '#/services/rooms/types';
import { defineScreen } from '#/store/defineScreen';
import { addRooms, type ListName, noRooms, type RoomLists, renewRooms } from './roomLists';

type Page = { pageIndex: number };

/** The step that fetches a page of a list. A page that doesn't come is asked for again at the next end of the list. */
const pageOf = (name: ListName, filter: Partial<RoomListFilter> = {}) => ({
  call: ({ pageIndex }: Page, onSuccess: OnSuccess<RoomPage>, onFailure: OnFailure) =>
    RoomApi.getRoomList({ ...filter, pageIndex }, onSuccess, onFailure),
  latest: true,
  start: (_: RoomLists, { pageIndex }: Page) => ({ [`${name}RoomListPage`]: pageIndex }),
  success: (state: RoomLists, { rooms, totalCount }: RoomPage, { pageIndex }: Page) => {
    const list = addRooms(pageIndex === 1 ? [] : state[`${name}RoomList`], rooms);
    return {
      [`${name}RoomList`]: list,
      [`${name}RoomListKnownPage`]: pageIndex,
      [`${name}RoomListDone`]: list.length >= totalCount,
    };
  },
  failure: (state: RoomLists) => ({ [`${name}RoomListPage`]: state[`${name}RoomListKnownPage`] }),
});

const findRoom = ({ roomNo }: { roomNo: string }, onSuccess: OnSuccess<RoomPage>, onFailure: OnFailure) =>
  RoomApi.getRoomList({ roomNo, pageIndex: 1 }, onSuccess, onFailure);

const following = {
  success: (state: RoomLists, { response2 }: FollowAnswer) => renewRooms(state, response2?.rooms),
};
const hearFollowing = (state: RoomLists, { data }: { data?: FollowAnswer }) =>
  renewRooms(state, data?.response2?.rooms);

export const roomHome = defineScreen(
  NamespaceRegistry.screens.plazzo.default,
  {
    ...noRooms,
    /** The room number that is looked for. Its answer is of no use any more once the search has been closed. */
    soughtRoomNo: '',
  },
  {
    steps: {
      loadScreenView: { call: RoomApi.loadScreenView },
      getAllRoomList: pageOf('all'),
      getPKRoomList: pageOf('pk', { type: 2 }),
      getTalkRoomList: pageOf('talk', { type: 1 }),
      getFollowRoomList: pageOf('follow', { followed: 1 }),
      getSearchRoomList: {
        call: findRoom,
        latest: true,
        start: (_, { roomNo }) => ({ soughtRoomNo: roomNo }),
        success: ({ soughtRoomNo }, { rooms }, { roomNo }) =>
          roomNo === soughtRoomNo ? { searchRoomList: rooms } : {},
      },
      renewRoom: { call: findRoom, success: (state, { rooms }) => renewRooms(state, rooms) },
      followRoom: { call: RoomApi.follow, ...following },
      unfollowRoom: { call: RoomApi.unfollow, ...following },
    },
    changes: {
      closeSearch: () => ({ soughtRoomNo: '', searchRoomList: [] }),
    },
    hears: {
      [roomSteps.followRoom.SUCCESS]: hearFollowing,
      [roomSteps.unfollowRoom.SUCCESS]: hearFollowing,
      // The room server doesn't know who follows a room.
      [roomSteps.setRoomNotice.SUCCESS]: (state, { data: { data: room } }: { data: RoomAck<RoomInfo> }) => {
        const known = state.allRoomList.find(({ roomNo }) => roomNo === room?.roomNo);
        return room ? renewRooms(state, [{ ...room, isFollowed: known?.isFollowed ?? false }]) : {};
      },
    },
  },
);

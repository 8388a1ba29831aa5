import type { Callbacks, OnFailure, OnSuccess } from '#/common/callbacks';
import type { UserIcon } from '#/components/ui/Avatar';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import { withLists } from '#/services/apiClient/withLists';
import type { RoomInfo } from './types';

/** What a field leaves out doesn't restrict the list. */
export type RoomListFilter = {
  /** From 1. */
  pageIndex: number;
  /** One of `ROOM_TYPE`. */
  type?: number;
  followed?: 1;
  roomNo?: string | number;
  ownerId?: string;
};
/** One page, and how many rooms there are on all. */
export type RoomPage = { rooms: RoomInfo[]; totalCount: number };

/** `countryCode` has three letters, `isoCode` is what one dials, without a plus. */
export type Country = { isoCode: string; countryCode: string };
export type PhoneNumber = Country & { phone: string };
export type BlacklistEntry = { userId: string; name: string; icon?: UserIcon };
export type BlacklistPage = { blackList: BlacklistEntry[]; totalCount: number };

type RoomIds = Pick<RoomInfo, 'roomId' | 'roomNo'>;
/** The room is read again after the change; when that fails, the change holds all the same. */
export type FollowAnswer = { response: unknown; response2?: RoomPage };

const PATH = '/mobile/plazzo';

/** Changes whether the user follows a room, and then reads the room as it is now. */
const changeFollowing =
  (path: string) =>
  ({ roomId, roomNo }: RoomIds, onSuccess: OnSuccess<FollowAnswer>, onFailure: OnFailure) =>
    ApiClient.forcePost(
      path,
      { roomId },
      (response) =>
        RoomApi.getRoomList(
          { roomNo, pageIndex: 1 },
          (response2) => onSuccess({ response, response2 }),
          () => onSuccess({ response }),
        ),
      onFailure,
    );

/** What the rooms need from the teaching service. All that happens inside them goes through `RoomService`. */
export const RoomApi = {
  loadScreenView: (_: undefined, ...ends: Callbacks<unknown>) =>
    ApiClient.post('/mobile/app/loadscreenview', {}, ...ends),
  /** People come and go all the time: a list from the cache would lead into empty rooms. */
  getRoomList: (filter: RoomListFilter, onSuccess: OnSuccess<RoomPage>, onFailure: OnFailure) =>
    ApiClient.forcePost(
      `${PATH}/getroomlist`,
      filter,
      // Of none the service may send no count either.
      ...withLists<RoomPage>(
        [({ rooms, totalCount }) => onSuccess({ rooms, totalCount: totalCount ?? 0 }), onFailure],
        'rooms',
      ),
    ),
  follow: changeFollowing(`${PATH}/follow`),
  unfollow: changeFollowing(`${PATH}/unfollow`),

  loadCountryList: (_: undefined, ...ends: Callbacks<Country[]>) =>
    ApiClient.post('/default/getcountrycode', {}, ...withLists(ends)),
  sendSmsCode: (fields: PhoneNumber, ...ends: Callbacks<unknown>) =>
    ApiClient.forcePost(`${PATH}/sendsmscode`, fields, ...ends, ONCE),
  createRoom: (fields: PhoneNumber & { verifyCode: string }, ...ends: Callbacks<RoomInfo>) =>
    ApiClient.forcePost(`${PATH}/createroom`, fields, ...ends, ONCE),
  /** Whoever has been taken off the list would come back from the cache. */
  getBlackList: (fields: { roomId: number; pageIndex: number }, ...ends: Callbacks<BlacklistPage>) =>
    ApiClient.forcePost(`${PATH}/getblacklist`, fields, ...withLists(ends, 'blackList')),
};

import type { RoomInfo } from '#/services/rooms/types';

const names = ['all', 'pk', 'talk', 'follow', 'search'] as const;
export type ListName = (typeof names)[number];

/** Of each list: its rooms, the page asked for last, the last one that has come, and whether there are no more. */
export type RoomLists = { [Name in ListName as `${Name}RoomList`]: RoomInfo[] } & {
  [Name in ListName as `${Name}RoomListPage` | `${Name}RoomListKnownPage`]: number;
} & { [Name in ListName as `${Name}RoomListDone`]: boolean };

export const noRooms = Object.assign(
  {},
  ...names.map((name) => ({
    [`${name}RoomList`]: [],
    [`${name}RoomListPage`]: 1,
    [`${name}RoomListKnownPage`]: 0,
    [`${name}RoomListDone`]: false,
  })),
) as RoomLists;

/** Known rooms take their new form where they stand, the others follow. */
export const addRooms = (list: RoomInfo[], rooms: RoomInfo[]) => {
  const isKnown = ({ roomNo }: RoomInfo) => list.some((room) => room.roomNo === roomNo);
  const renewed = list.map((room) => rooms.find(({ roomNo }) => roomNo === room.roomNo) ?? room);
  return [...renewed, ...rooms.filter((room) => !isKnown(room))];
};

const renewRoom = (list: RoomInfo[], room: RoomInfo, listsFollowed: boolean) => {
  const isKnown = list.some(({ roomNo }) => roomNo === room.roomNo);
  if (isKnown && listsFollowed && !room.isFollowed)
    return list.filter(({ roomNo }) => roomNo !== room.roomNo);
  if (isKnown) return list.map((each) => (each.roomNo === room.roomNo ? { ...room } : each));
  return listsFollowed && room.isFollowed ? [...list, { ...room }] : list;
};

/** The lists after something about these rooms has changed. A list without them stays the same object. */
export const renewRooms = (lists: RoomLists, rooms: RoomInfo[] = []) =>
  Object.fromEntries(
    names.map((name) => [
      `${name}RoomList`,
      rooms.reduce((list, room) => renewRoom(list, room, name === 'follow'), lists[`${name}RoomList`]),
    ]),
  ) as Partial<RoomLists>;

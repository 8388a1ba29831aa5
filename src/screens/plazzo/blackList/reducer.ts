import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { type BlacklistEntry, type BlacklistPage, RoomApi } from '#/services/rooms/RoomApi';
import { RoomService } from '#/services/rooms/RoomService';
import type { RoomAck } from '#/services/rooms/types';
import { defineScreen } from '#/store/defineScreen';
import { askRoom } from '../common/roomSteps';

const INITIAL_STATE = {
  blacklist: [] as BlacklistEntry[],
  /** The next one to ask for comes after it. */
  blacklistPage: 1,
  blacklistDone: false,
  /** How many entries the service puts on a page. */
  pageSize: 1,
};
type State = typeof INITIAL_STATE;

const remove = askRoom((fields: { userid: string }, callback: (reply: RoomAck) => void) =>
  RoomService.removeBlacklist(fields, callback),
);
const clear = askRoom((_: undefined, callback: (reply: RoomAck) => void) =>
  RoomService.clearBlacklist(callback),
);

/** Whoever is taken off the list moves the service's pages up: the next one begins in what is known already. */
const fullPages = ({ blacklist, pageSize }: Pick<State, 'blacklist' | 'pageSize'>) =>
  Math.floor(blacklist.length / pageSize);

export const blackList = defineScreen(NamespaceRegistry.screens.plazzo.blackList, INITIAL_STATE, {
  steps: {
    loadScreenView: { call: RoomApi.loadScreenView },
    getBlacklist: {
      call: (
        { pageIndex }: { pageIndex: number },
        onSuccess: OnSuccess<BlacklistPage>,
        onFailure: OnFailure,
      ) => RoomApi.getBlackList({ roomId: RoomService.roomid, pageIndex }, onSuccess, onFailure),
      latest: true,
      start: (_, { pageIndex }) => ({ blacklistPage: pageIndex }),
      success: (state, { blackList: page, totalCount }, { pageIndex }) => {
        const isFirst = pageIndex === 1;
        const known = isFirst ? [] : state.blacklist;
        const news = page.filter(({ userId }) => !known.some((entry) => entry.userId === userId));
        const blacklist = [...known, ...news];
        const pageSize = isFirst ? Math.max(page.length, 1) : state.pageSize;
        const blacklistPage = fullPages({ blacklist, pageSize });
        return { blacklist, blacklistPage, blacklistDone: blacklist.length >= totalCount, pageSize };
      },
      failure: (state) => ({ blacklistPage: fullPages(state) }),
    },
    removeBlacklist: {
      call: remove,
      success: (state, _, { userid }) => {
        const blacklist = state.blacklist.filter(({ userId }) => userId !== userid);
        return { blacklist, blacklistPage: fullPages({ ...state, blacklist }) };
      },
    },
    clearBlacklist: {
      call: clear,
      success: () => ({ blacklist: [], blacklistPage: 1, blacklistDone: true }),
    },
  },
});

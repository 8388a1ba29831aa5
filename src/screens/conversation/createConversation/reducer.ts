import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { Person } from '#/navigation/params';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { withLists } from '#/services/apiClient/withLists';
import { defineScreen } from '#/store/defineScreen';

export type SearchedUser = Person & { role: string };

/** Only the first page is ever asked for. */
const PAGE = { pageIndex: 1, pageSize: 20 };

/** The first word is a first name, the second a last one. */
const readNames = (text: string) => {
  const [firstName, lastName] = text.split(' ');
  return { firstName, ...(lastName !== undefined && { lastName }) };
};

const searchUser = (
  { text }: { text: string },
  ...ends: Callbacks<{ pagedUser: { userList: SearchedUser[] } }>
) =>
  ApiClient.forcePost(
    '/mobile/conversation/searchuser',
    { searchVO: { ...PAGE, ...readNames(text) } },
    ...withLists(ends, 'pagedUser.userList'),
  );

const INITIAL_STATE = {
  /** Who was picked, in that order. */
  participants: [] as SearchedUser[],
  /** Null before the first search. */
  searchStatus: null as 'searching' | 'success' | 'error' | null,
  members: [] as SearchedUser[],
};
type State = typeof INITIAL_STATE;

export const createConversation = defineScreen(
  NamespaceRegistry.screens.conversation.createConversation,
  INITIAL_STATE,
  {
    steps: {
      member: {
        call: searchUser,
        latest: true,
        start: (): Partial<State> => ({ searchStatus: 'searching', members: [] }),
        // Closed meanwhile, the search has been forgotten.
        success: ({ searchStatus }, { pagedUser }): Partial<State> =>
          searchStatus === 'searching' ? { searchStatus: 'success', members: pagedUser.userList } : {},
        failure: ({ searchStatus }): Partial<State> =>
          searchStatus === 'searching' ? { searchStatus: 'error' } : {},
      },
    },
    changes: {
      clearResult: (): Partial<State> => ({ searchStatus: null, members: [] }),
      clearParticipants: () => ({ participants: [] }),
      addToParticipantsList: ({ participants }, { data }: { data: SearchedUser }) => ({
        participants: [...participants, data],
      }),
      removeFromParticipantsList: ({ participants }, { data }: { data: SearchedUser }) => ({
        participants: participants.filter(({ id }) => String(id) !== String(data.id)),
      }),
    },
  },
);

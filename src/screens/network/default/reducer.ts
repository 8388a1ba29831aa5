import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { defineScreen } from '#/store/defineScreen';
import { ClassNetworkApi, type Student } from './ClassNetworkApi';

type State = {
  students: Student[] | null;
  /** How many of them are shown. */
  top: number;
  enableNotify: boolean;
};
const INITIAL_STATE: State = { students: null, top: 5, enableNotify: false };

export const classNetwork = defineScreen(NamespaceRegistry.screens.network.default, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: ClassNetworkApi.loadScreenView,
      success: (_, { networkDefault: { students } }) => ({ ...INITIAL_STATE, students }),
    },
  },
  changes: {
    getMoreStudents: ({ top, students }) => ({ top: Math.min(top + 20, students?.length ?? 0) }),
  },
});

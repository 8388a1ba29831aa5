import type { ApiError } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { ReducerName } from '#/services/homework/store/actionTypes';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { defineScreen } from '#/store/defineScreen';
import { SessionActions } from '#/store/session/actions';
import { SessionActionTypes } from '#/store/session/actionTypes';
import { step } from '#/store/step';
import { type AppLoadResponse, AppLoadService } from './AppLoadService';

const { loadSessionStorageAsync } = SessionActions;
const { loadStorageAsync } = OfflineStorageThunks;

/** The first two steps of the start belong to others; followed here, they tell the splash how they end. */
export const readSession = step('session.getStoredToken');
export const readHomework = step(`${ReducerName}.loadStorage`);

export const splash = defineScreen(
  NamespaceRegistry.screens.splash,
  { isLogOut: false },
  {
    steps: {
      loadScreenView: {
        call: (
          _: undefined,
          onSuccess: (answer: AppLoadResponse) => void,
          onFailure: (error: ApiError) => void,
        ) => AppLoadService.loadApp(onSuccess, onFailure),
      },
    },
    follows: [readSession, readHomework],
    hears: { [SessionActionTypes.LOGOUT_SUCCESS]: () => ({ isLogOut: true }) },
    actions: { loadSessionStorageAsync, loadStorageAsync },
  },
);

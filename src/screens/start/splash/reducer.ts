import { AppConfig } from '#/common/AppConfig';
import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { isLoggedIn } from '#/common/utils/users';
import { ReducerName } from '#/services/homework/store/actionTypes';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { defineScreen } from '#/store/defineScreen';
import { SessionActions } from '#/store/session/actions';
import { SessionActionTypes } from '#/store/session/actionTypes';
import { SessionHelper } from '#/store/session/SessionHelper';
import { step } from '#/store/step';
import { type AppLoadResponse, AppLoadService } from './AppLoadService';

const { loadSessionStorageAsync, connectionChanged } = SessionActions;
const { loadStorageAsync } = OfflineStorageThunks;

/** The first two steps of the start belong to others; followed here, they tell the splash how they end. */
export const readSession = step('session.getStoredToken');
export const readHomework = step(`${ReducerName}.loadStorage`);

/** Whether there is something to do without the service: homework on the device. */
export const canWorkOffline = () => AppConfig.ENABLE_OFFLINE && isLoggedIn(SessionHelper.get('userId'));

export const splash = defineScreen(
  NamespaceRegistry.screens.splash,
  { isLogOut: false },
  {
    steps: {
      loadScreenView: {
        call: (_: undefined, ...ends: Callbacks<AppLoadResponse>) =>
          canWorkOffline() ? AppLoadService.loadAppLater(...ends) : AppLoadService.loadApp(...ends),
      },
    },
    follows: [readSession, readHomework],
    hears: { [SessionActionTypes.LOGOUT_SUCCESS]: () => ({ isLogOut: true }) },
    actions: { loadSessionStorageAsync, loadStorageAsync, connectionChanged },
  },
);

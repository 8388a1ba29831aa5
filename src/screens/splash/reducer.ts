import { ENTITY_TYPE, type EntityType } from '#/common/Constants';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import type { StepState } from '#/store/AsyncActionReducers';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { OfflineStorageActions } from '#/store/offlineStorage/actions';
import { ReducerName } from '#/store/offlineStorage/actionTypes';
import { SessionActions } from '#/store/session/actions';
import { SessionActionTypes } from '#/store/session/actionTypes';
import { AppLoadService } from './AppLoadService';

type State = StepState & { isLogOut: boolean };
export const INITIAL_STATE: State = { isLogOut: false };

const KEY = NamespaceRegistry.screens.splash;

/** The steps of the start, in their order. The first two belong to others; noted here, they tell the splash how they end. */
export const startSteps = {
  session: stepTypes('session', 'getStoredToken').getStoredToken,
  offlineStorage: stepTypes(ReducerName, 'loadStorage').loadStorage,
  settings: stepTypes(KEY, 'loadScreenView').loadScreenView,
};

export const reducer = new DynamicReducer(
  KEY,
  createReducer(INITIAL_STATE, {
    ...stepHandlers(startSteps.session, startSteps.offlineStorage, startSteps.settings),
    [SessionActionTypes.LOGOUT_SUCCESS]: (state: State) => ({ ...state, isLogOut: true }),
  }),
);

const loadSettings = stepThunk(
  startSteps.settings,
  (_: { entityId: string; entityType: EntityType }, onSuccess, onFailure) =>
    AppLoadService.loadApp(onSuccess, onFailure),
);

export const Actions = {
  loadSessionStorageAsync: SessionActions.loadSessionStorageAsync,
  loadStorageAsync: OfflineStorageActions.loadStorageAsync,
  loadScreenViewAsync: (entityId = '', entityType: EntityType = ENTITY_TYPE.PORTAL) =>
    loadSettings({ entityId, entityType }),
};

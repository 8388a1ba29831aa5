import { AppConfig } from '#/common/AppConfig';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { StorageEngine } from '#/common/StorageEngine';
import type { ApiError } from '#/services/apiClient/types';
import type { StepState } from '#/store/AsyncActionReducers';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';

/** What the device keeps for the app, whoever is signed in. */
export type AppRecord = { isAppIntroductionViewed?: boolean };

type State = StepState & { isAppIntroductionViewed: boolean };
export const INITIAL_STATE: State = { isAppIntroductionViewed: false };

const KEY = NamespaceRegistry.screens.default;
export const DefaultActionTypes = stepTypes(KEY, 'loadAppStorage', 'viewAppIntroduction');
const { loadAppStorage, viewAppIntroduction } = DefaultActionTypes;

export const reducer = new DynamicReducer(
  KEY,
  createReducer(INITIAL_STATE, stepHandlers(loadAppStorage, viewAppIntroduction)),
);

const storage = () => StorageEngine(AppConfig.STORAGE_KEY);

async function markIntroductionViewed() {
  const record = await storage()
    .load<AppRecord>()
    .catch((error): AppRecord => {
      // A text that nobody can read would otherwise bring the introduction back for ever.
      if (error instanceof SyntaxError) return {};
      throw error;
    });
  await storage().save({ ...record, isAppIntroductionViewed: true });
  return { isAppIntroductionViewed: true };
}

/** A step that asks the device instead of the service. */
const onDevice =
  <Data>(work: () => Promise<Data>) =>
  (_: undefined, onSuccess: (data: Data) => void, onFailure: (error: ApiError) => void) =>
    void work().then(onSuccess, onFailure);

export const Actions = {
  loadAppStorageAsync: stepThunk(
    loadAppStorage,
    onDevice(() => storage().load<AppRecord>()),
  ),
  viewAppIntroductionAsync: stepThunk(viewAppIntroduction, onDevice(markIntroductionViewed), {
    success: (state: State, { data }: { data: AppRecord }) => ({ ...state, ...data }),
  }),
};

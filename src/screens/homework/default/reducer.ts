import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { OnFailure } from '#/services/apiClient/types';
import type { StepState } from '#/store/AsyncActionReducers';
import { stepHandlers, stepThunk, stepTypes } from '#/store/asyncStep';
import { createReducer } from '#/store/createReducer';
import { DynamicReducer } from '#/store/DynamicReducer';
import { OfflineStorageActions } from '#/store/offlineStorage/actions';
import { ReducerName } from '#/store/offlineStorage/actionTypes';
import { OfflineStorageHelper } from '#/store/offlineStorage/OfflineStorageHelper';
import type { AppThunk } from '#/store/types';

type NewHomework = { homeworkId: string; userHomeworkId: string };
type Answer = { newHomeworks: { userHomeworks: NewHomework[] } };

export const INITIAL_STATE: StepState = {};

const KEY = NamespaceRegistry.screens.homework.newdefault;
export const HomeworkDefaultActionTypes = {
  ...stepTypes(KEY, 'loadScreenView'),
  // Another slice's step, noted here so that the screen hears of a failed download.
  ...stepTypes(ReducerName, 'startBatchDownloadData'),
};
const { loadScreenView, startBatchDownloadData } = HomeworkDefaultActionTypes;

export const reducer = new DynamicReducer(
  KEY,
  createReducer(INITIAL_STATE, stepHandlers(loadScreenView, startBatchDownloadData)),
);

/** Brings the new homework that isn't on the device yet. */
const downloadMissing = ({ newHomeworks }: Answer) => {
  const missing = newHomeworks.userHomeworks.filter(
    ({ userHomeworkId }) => !OfflineStorageHelper.userHomeworkExists(userHomeworkId),
  );
  return OfflineStorageActions.addHomeworkDownloadTaskAndStart(missing.map(({ homeworkId }) => homeworkId));
};

export const Actions = {
  loadScreenViewAsync: (): AppThunk => (dispatch) => {
    const load = stepThunk(
      loadScreenView,
      (_: undefined, onSuccess: (answer: Answer) => void, onFailure: OnFailure) => {
        // A remembered answer comes first; the service's own may name more.
        const take = (answer: Answer) => {
          onSuccess(answer);
          void dispatch(downloadMissing(answer));
        };
        ApiClient.post('/mobile/homework/newlist/loadscreenview', {}, take, onFailure);
      },
    );
    dispatch(load());
  },
};

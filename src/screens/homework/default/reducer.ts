import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ReducerName } from '#/services/homework/store/actionTypes';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';
import { OfflineStorageThunks } from '#/services/homework/store/thunks';
import { defineScreen } from '#/store/defineScreen';
import { step } from '#/store/step';

type NewHomework = { homeworkId: string; userHomeworkId: string };
type Answer = { newHomeworks: { userHomeworks: NewHomework[] } };

const { newdefault, newlist, default: routeName } = NamespaceRegistry.screens.homework;

/** Another slice's step, followed so that the screen hears of a failed download. */
export const download = step(`${ReducerName}.startBatchDownloadData`);

/** Brings the new homework that isn't on the device yet. */
const downloadMissing = ({ newHomeworks }: Answer) => {
  const missing = newHomeworks.userHomeworks.filter(
    ({ userHomeworkId }) => !OfflineStorageHelper.userHomeworkExists(userHomeworkId),
  );
  return OfflineStorageThunks.addHomeworkDownloadTaskAndStart(missing.map(({ homeworkId }) => homeworkId));
};

const slice = defineScreen(
  newdefault,
  {},
  {
    steps: {
      loadScreenView: {
        call: (_: undefined, ...ends: Callbacks<Answer>) =>
          ApiClient.post('/mobile/homework/newlist/loadscreenview', {}, ...ends),
        // A remembered answer comes first; the service's own may name more.
        next: downloadMissing,
      },
    },
    follows: [download],
  },
);
export const homeworkDefault = { ...slice, routeName, namespace: newlist };

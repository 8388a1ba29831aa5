import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { isOnDevice } from '#/services/homework/OfflineDataLoader';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';

export type HomeworkSummary = {
  userHomeworkId: string;
  homeworkId: string;
  homeworkAssignmentId: string;
  name: string;
  status?: number;
  localStatus?: number;
  avgScore?: number | null;
  endOn?: string;
};
export type HomeworkPage = { userHomeworks: HomeworkSummary[]; totalCount: number };
type HomeworkListData = { newHomeworks: HomeworkPage; historyHomeworks: HomeworkPage };
/** Which of the packages are on the device, and which are still to be fetched. */
type Marked = { homeworkDone: Set<string>; homeworkUndone: string[] };

const isThere = async ({ homeworkId, userHomeworkId }: HomeworkSummary) =>
  (await isOnDevice(homeworkId)) && OfflineStorageHelper.userHomeworkExists(userHomeworkId);

async function mark({ userHomeworks }: HomeworkPage): Promise<Marked> {
  const there = await Promise.all(userHomeworks.map(isThere));
  const ids = (wanted: boolean) =>
    userHomeworks.filter((_, i) => there[i] === wanted).map(({ homeworkId }) => homeworkId);
  return { homeworkDone: new Set(ids(true)), homeworkUndone: ids(false) };
}

export const HomeworkListApi = {
  loadScreenView(_: undefined, onSuccess: OnSuccess<HomeworkListData & Marked>, onFailure: OnFailure) {
    const take = async (answer: HomeworkListData) =>
      onSuccess({ ...answer, ...(await mark(answer.newHomeworks)) });
    ApiClient.post('/mobile/homework/newlist/loadscreenview', {}, take, onFailure);
  },
  loadMore(
    fields: { pageIndex: number; pageSize: number; type: number },
    onSuccess: OnSuccess<HomeworkPage & Marked>,
    onFailure: OnFailure,
  ) {
    const take = async (page: HomeworkPage) => onSuccess({ ...page, ...(await mark(page)) });
    ApiClient.post('/mobile/homework/newlist/loadmore', fields, take, onFailure);
  },
};

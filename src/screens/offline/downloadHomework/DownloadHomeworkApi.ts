import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { HomeworkDataActions } from '#/services/homework/HomeworkDataActions';
import { readUnit } from '#/services/homework/OfflineDataLoader';
import type { HomeworkAnswer } from '#/services/homework/store/serviceAnswers';
import { type OfflineStorageState, StatusEnum, type UserHomework } from '#/services/homework/store/types';
import { StoreManager } from '#/store/StoreManager';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.homework.homeworkunit');

type Batch = {
  /** How many of the latest homework. */
  top: number;
  /** Hears how many are on the device, whenever there is one more. */
  onProgress: (done: number, total: number) => void;
};

const fetchLatest = (top: number) =>
  new Promise<HomeworkAnswer>((resolve, reject) =>
    ApiClient.forcePost(`/me/offline/downloadhomeworkvm?top=${top}`, {}, resolve, reject),
  );

/** Where the student will go on. */
function findNextUnit({ name, status, units }: UserHomework) {
  const next =
    status === StatusEnum.Doing ? (units?.find(({ endOn }) => !endOn) ?? units?.at(-1)) : units?.[0];
  if (!next) throw new Error([name, t('noContent')].filter(Boolean).join(': '));
  return next;
}

/** Fetches each package once, however many homeworks need it. */
function packageFetcher() {
  const { dispatch } = StoreManager.getStore();
  const packages = new Map<string, Promise<void>>();
  return (homeworkId: string) => {
    const fetched =
      packages.get(homeworkId) ?? dispatch(HomeworkDataActions.loadMissingPackages([{ homeworkId }]));
    packages.set(homeworkId, fetched);
    return fetched;
  };
}

/** Brings the packages of a homework onto the device and reads the unit that comes next. */
async function prepare(homework: UserHomework, fetchPackage: (homeworkId: string) => Promise<void>) {
  for (const homeworkId of new Set(homework.units?.map((unit) => unit.homeworkId)))
    await fetchPackage(homeworkId);
  const next = findNextUnit(homework);
  const data = await readUnit(next);
  return { homework, next: { ...next, data } };
}

/**
 * The packages take their time. What has happened to a homework meanwhile, on the device or by a teacher, counts more
 * than the answer from before.
 */
function bringUpToDate(
  prepared: Awaited<ReturnType<typeof prepare>>[],
  before: OfflineStorageState,
  now: OfflineStorageState,
): UserHomework[] {
  const removed = now.removedHomeworks?.slice(before.removedHomeworks?.length ?? 0) ?? [];
  return prepared
    .filter(({ homework }) => !removed.includes(homework.userHomeworkId))
    .map(({ homework, next }) => {
      const stored = now.userHomeworks[homework.userHomeworkId];
      const newest = stored && stored !== before.userHomeworks[homework.userHomeworkId] ? stored : homework;
      const units = newest.units.map((unit) =>
        unit.userHomeworkUnitId === next.userHomeworkUnitId ? { ...unit, data: next.data } : unit,
      );
      return { ...newest, units };
    });
}

async function download({ top, onProgress }: Batch): Promise<HomeworkAnswer> {
  const { getState } = StoreManager.getStore();
  const { session, offlineStorage: before } = getState();
  const answer = await fetchLatest(top);
  const homeworks = answer.userHomeworkList ?? [];
  const fetchPackage = packageFetcher();
  let done = 0;
  const tell = () => onProgress(done, homeworks.length);
  tell();
  const prepared = await Promise.all(
    homeworks.map(async (homework) => {
      const ready = await prepare(homework, fetchPackage);
      done += 1;
      tell();
      return ready;
    }),
  );
  if (getState().session.userId !== session.userId) throw new Error('The user has changed.');
  return { ...answer, userHomeworkList: bringUpToDate(prepared, before, getState().offlineStorage) };
}

export const DownloadHomeworkApi = {
  /** Succeeds once all of the homework is on the device, or fails with the first thing that goes wrong. */
  downloadOfflineHomeworks: (batch: Batch, onSuccess: OnSuccess<HomeworkAnswer>, onFailure: OnFailure) =>
    void download(batch).then(onSuccess, onFailure),
};

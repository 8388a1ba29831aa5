import type { OnFailure, OnSuccess } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { HomeworkDataActions } from '#/services/homework/HomeworkDataActions';
import { type PackedUnit, readUnit } from '#/services/homework/OfflineDataLoader';
import type { HomeworkAnswer } from '#/services/homework/store/serviceAnswers';
import { type OfflineStorageState, StatusEnum, type UserHomework } from '#/services/homework/store/types';
import { StoreManager } from '#/store/StoreManager';
import { textsOf } from '#/translations/textsOf';

const t = textsOf('screens.offline.offlineDownloadHomework');

/** `note` tells what of the latest homework couldn't come along, and why. */
type Downloaded = HomeworkAnswer & { note?: string };

type Batch = {
  /** How many of the latest homework. */
  top: number;
  /** Hears how many are on the device, whenever there is one more. */
  onProgress: (done: number, total: number) => void;
};

/** A school that has none to give may answer with nothing at all. */
const fetchLatest = (top: number) =>
  new Promise<HomeworkAnswer | null>((resolve, reject) =>
    ApiClient.forcePost(`/me/offline/downloadhomeworkvm?top=${top}`, {}, resolve, reject),
  );

/** Where the student will go on: nowhere in a homework without exercises. */
const findNextUnit = ({ status, units }: UserHomework) =>
  status === StatusEnum.Doing ? (units?.find(({ endOn }) => !endOn) ?? units?.at(-1)) : units?.[0];

const explainEmpty = (homeworks: UserHomework[]) =>
  t('withoutExercises', { names: homeworks.map(({ name }) => name).join(', ') });

/** Fetches each package once, however many homeworks need it. */
function packageFetcher() {
  const { dispatch } = StoreManager.getStore();
  const packages = new Map<string, Promise<void>>();
  return (homeworkId: string, units: PackedUnit[]) => {
    const own = units.filter((unit) => unit.homeworkId === homeworkId);
    const fetched = packages.get(homeworkId) ?? dispatch(HomeworkDataActions.loadMissingPackages(own));
    packages.set(homeworkId, fetched);
    return fetched;
  };
}

/** Brings the packages of a homework onto the device and reads the unit that comes next. */
async function prepare(homework: UserHomework, fetchPackage: ReturnType<typeof packageFetcher>) {
  const next = findNextUnit(homework);
  if (!next) return undefined;
  for (const homeworkId of new Set(homework.units.map((unit) => unit.homeworkId)))
    await fetchPackage(homeworkId, homework.units);
  const data = await readUnit(next);
  return { homework, next: { ...next, data } };
}

/**
 * The packages take their time. What has happened to a homework meanwhile, on the device or by a teacher, counts more
 * than the answer from before.
 */
function bringUpToDate(
  prepared: NonNullable<Awaited<ReturnType<typeof prepare>>>[],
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

async function download({ top, onProgress }: Batch): Promise<Downloaded> {
  const { getState } = StoreManager.getStore();
  const { session, offlineStorage: before } = getState();
  const answer = await fetchLatest(top);
  const homeworks = answer?.userHomeworkList ?? [];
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
  const ready = prepared.filter((each) => each !== undefined);
  const empty = homeworks.filter((_, place) => !prepared[place]);
  const note = empty.length > 0 ? explainEmpty(empty) : undefined;
  if (note && ready.length === 0) throw new Error(note);
  return { ...answer, userHomeworkList: bringUpToDate(ready, before, getState().offlineStorage), note };
}

export const DownloadHomeworkApi = {
  /** Succeeds once all homework with exercises is on the device, or fails with the first thing that goes wrong. */
  downloadOfflineHomeworks: (batch: Batch, onSuccess: OnSuccess<Downloaded>, onFailure: OnFailure) =>
    void download(batch).then(onSuccess, onFailure),
};

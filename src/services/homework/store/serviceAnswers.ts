import { isRestart, isResult } from '../queue/kinds';
import { changeUnit, findUnit, putHomework, recount, resultOf, withoutHomeworks } from './homeworkRecords';
import {
  type OfflineStorageState,
  type RecordSetting,
  StatusEnum,
  TaskStatusEnum,
  type UserHomework,
  type UserHomeworkUnit,
} from './types';

/** What the service sends with a homework's package, or for the latest homework. */
export type HomeworkAnswer = { userHomeworkList?: UserHomework[]; recordSetting?: RecordSetting };

/** Whether the service doesn't know all of the student's work on a unit yet. */
const hasUnsentWork = (unit?: Pick<UserHomeworkUnit, 'tasks'>) =>
  unit?.tasks?.some(({ status }) => status === TaskStatusEnum.New) ?? false;

function mergeUnit(stored: UserHomeworkUnit | undefined, received: UserHomeworkUnit): UserHomeworkUnit {
  if (!stored) return received;
  const { tasks, speechAudioRecognizeResponse, startOn, endOn, score, answer, files } = stored;
  const unit = { ...received, data: received.data || stored.data, noted: stored.noted };
  if (hasUnsentWork(stored))
    return { ...unit, tasks, speechAudioRecognizeResponse, startOn, endOn, score, answer, files };
  // What has been recorded so far belongs to a result to come.
  return received.endOn ? unit : { ...unit, tasks, speechAudioRecognizeResponse };
}

/** A homework as the service has it, with the work on its units that the service can't know yet. */
export function withUnsentWork(stored: UserHomework | undefined, received: UserHomework): UserHomework {
  if (!stored || !received.units) return received;
  const units = received.units.map((unit) => mergeUnit(findUnit(stored, unit.userHomeworkUnitId), unit));
  return recount({ ...received, units });
}

/** The service's records take the place of the stored ones, except for what it can't know yet. */
export function receiveHomeworks(
  state: OfflineStorageState,
  { data }: { data?: HomeworkAnswer },
): OfflineStorageState {
  const { userHomeworkList, recordSetting } = data ?? {};
  const received = Array.isArray(userHomeworkList) ? structuredClone(userHomeworkList) : [];
  const next = received.reduce((before, record) => {
    const stored = before.userHomeworks[record.userHomeworkId];
    // Without a list of exercises the service tells nothing of them.
    const units = record.units ?? stored?.units ?? [];
    return putHomework(before, { ...stored, ...withUnsentWork(stored, { ...record, units }) });
  }, state);
  return recordSetting ? { ...next, recordSetting: { ...recordSetting } } : next;
}

type Handler = (state: OfflineStorageState, homework: UserHomework, data: RunnerData) => OfflineStorageState;
/** The fields of a homework, and of the unit that the answer is about. */
type RunnerData = Partial<UserHomework & UserHomeworkUnit>;

/** Makes a handler for an answer about a stored homework. */
const ofStored =
  (handle: Handler) =>
  (state: OfflineStorageState, { data }: { data?: RunnerData }): OfflineStorageState => {
    const homework = state.userHomeworks[data?.userHomeworkId ?? ''];
    return homework && data ? handle(state, homework, data) : state;
  };

/** What the homework runner has loaded. An answer that was made from the store itself brings nothing new. */
export function takeLoadedHomework(
  state: OfflineStorageState,
  { data }: { data?: { userHomeworkDetails?: UserHomework; fromOffline?: boolean } },
): OfflineStorageState {
  if (!data?.userHomeworkDetails?.userHomeworkId || data.fromOffline) return state;
  const loaded = structuredClone(data.userHomeworkDetails);
  const stored = state.userHomeworks[loaded.userHomeworkId];
  if (!stored) return putHomework(state, loaded);
  const units = stored.units.map((unit) => {
    const news = findUnit(loaded, unit.userHomeworkUnitId);
    if (!news) return unit;
    const endOn = hasUnsentWork(unit) ? unit.endOn : news.endOn;
    return { ...unit, endOn, data: news.data || unit.data };
  });
  return putHomework(state, { ...stored, units });
}

/** It has arrived, or waits in the queue: what was noted of it isn't needed any more. */
export const takeUnitResult = ofStored((state, homework, data) => {
  const { userHomeworkUnitId: id } = data;
  const change = () => ({ ...resultOf(data), noted: undefined });
  return findUnit(homework, id) ? putHomework(state, recount(changeUnit(homework, id, change))) : state;
});

export const takeStart = ofStored((state, homework) =>
  homework.status === StatusEnum.ToDo ? putHomework(state, { ...homework, status: StatusEnum.Doing }) : state,
);

export const takeCompletion = ofStored((state, homework, { status, completedUnitCount }) => {
  if (Number(status) >= StatusEnum.Done) return withoutHomeworks(state, [homework.userHomeworkId]);
  return putHomework(
    state,
    typeof completedUnitCount === 'number' ? { ...homework, completedUnitCount } : recount(homework),
  );
});

type UnitIds = { userHomeworkId: string; userHomeworkUnitId: string };

/** What is left of a unit's result once it is done anew. */
const NOTHING = { endOn: null, score: null, answer: null, files: null };

const changeStored = (
  state: OfflineStorageState,
  { userHomeworkId, userHomeworkUnitId }: UnitIds,
  change: (unit: UserHomeworkUnit) => Partial<UserHomeworkUnit>,
): OfflineStorageState => {
  const homework = state.userHomeworks[userHomeworkId];
  if (!homework || !findUnit(homework, userHomeworkUnitId)) return state;
  return putHomework(state, recount(changeUnit(homework, userHomeworkUnitId, change)));
};

/** What has been recorded since a unit's last result belongs to the next one. */
const recordedSince = ({ tasks = [] }: UserHomeworkUnit) =>
  tasks.slice(tasks.findLastIndex(isResult) + 1).filter(({ isRepeat }) => isRepeat);

/**
 * A unit is to be done anew: what belongs to its old result isn't sent any more. A result that the service has stays
 * until the service has let it go.
 */
export const beginRestart = (state: OfflineStorageState, unit: UnitIds) =>
  changeStored(state, unit, (stored) => {
    const since = recordedSince(stored);
    const evaluations = stored.speechAudioRecognizeResponse?.filter(({ file }) =>
      since.some((copy) => copy.file === file),
    );
    return {
      ...(hasUnsentWork({ tasks: stored.tasks?.filter((copy) => !since.includes(copy)) }) && NOTHING),
      tasks: since,
      speechAudioRecognizeResponse: evaluations?.length ? evaluations : undefined,
    };
  });

export const restartUnit = (state: OfflineStorageState, unit: UnitIds) =>
  changeStored(state, unit, ({ tasks }) => ({
    ...NOTHING,
    tasks: tasks?.map(({ isRepeat, ...copy }) => (isRestart(copy) ? { ...copy, isRepeat } : copy)),
  }));

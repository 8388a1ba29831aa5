import { isRestart, isResult } from '../queue/kinds';
import { changeUnit, findUnit, getLocalStatus, putHomework, recount, resultOf } from './homeworkRecords';
import { addCopy } from './taskCopies';
import type { OfflineStorageState, UserHomework, UserHomeworkUnit } from './types';

// What a student has said and handed in is noted here while it is sent and judged. If that comes to nothing, because the
// app ends or the student leaves, the notes become tasks like all others.

type Place = { userHomeworkId: string; unitId: string };

/** Takes the place of what was noted of the unit before. */
export function noteTasks(
  state: OfflineStorageState,
  { userHomeworkId, unitId, noted }: Place & Pick<UserHomeworkUnit, 'noted'>,
): OfflineStorageState {
  const homework = state.userHomeworks[userHomeworkId];
  if (!homework || findUnit(homework, unitId)?.noted === noted) return state;
  return putHomework(
    state,
    changeUnit(homework, unitId, () => ({ noted })),
  );
}

/** The unit is done from now on, with the result that was noted. */
function oweUnit(
  homework: UserHomework,
  { userHomeworkUnitId: id, noted }: UserHomeworkUnit,
  addedTime: string,
): UserHomework {
  const { tasks = [], unitData } = noted ?? {};
  const told = tasks.find(isResult)?.data as { unitResult: Partial<UserHomeworkUnit> } | undefined;
  const owed = tasks.reduce((before, task) => {
    // What has been queued since they were noted, such as a restart, comes before.
    const added = addCopy(before, { task: { ...task, addedTime }, unitData });
    // Behind it there is no result that would stay.
    return isRestart(task) ? changeUnit(added, id, () => ({ endOn: null })) : added;
  }, homework);
  return changeUnit(owed, id, () => ({ ...resultOf(told?.unitResult ?? {}), noted: undefined }));
}

/** What was noted of one unit, or of all, is owed: it only has to be put into the queue. */
export function oweNotedTasks(
  state: OfflineStorageState,
  { userHomeworkId, unitId, addedTime }: Partial<Place> & { addedTime: string },
): OfflineStorageState {
  const isMeant = ({ noted, userHomeworkUnitId }: UserHomeworkUnit) =>
    noted !== undefined && (!unitId || unitId === userHomeworkUnitId);
  const owe = (homework: UserHomework, unit: UserHomeworkUnit) => oweUnit(homework, unit, addedTime);
  return Object.values(state.userHomeworks)
    .filter((homework) => !userHomeworkId || userHomeworkId === homework.userHomeworkId)
    .filter(({ units }) => units?.some(isMeant))
    .map((homework) => recount(homework.units.filter(isMeant).reduce(owe, homework)))
    .map((homework) => ({ ...homework, localStatus: getLocalStatus(homework) }))
    .reduce(putHomework, state);
}

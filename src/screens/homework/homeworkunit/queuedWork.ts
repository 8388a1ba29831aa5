import type { TaskRecord } from '#/services/homework/queue/types';
import { findUnit, listCopies } from '#/services/homework/store/homeworkRecords';
import { OfflineStorageHelper } from '#/services/homework/store/OfflineStorageHelper';
import { TaskStatusEnum } from '#/services/homework/store/types';
import type { RunnerUnit } from '../runner/runnerSlice';
import type { UnitIds } from './RunnerApi';

/** What has been refused isn't waited for: a result without its recording is refused in its turn. */
const isWaiting = ({ status }: TaskRecord) => status === TaskStatusEnum.New;

/** How the queued work stands that a unit's result builds on: its recordings and their evaluations. */
export function readUnitWork({ userHomeworkId, userHomeworkUnitId }: UnitIds) {
  const homework = OfflineStorageHelper.get('userHomeworks')[userHomeworkId];
  const unit = findUnit(homework, userHomeworkUnitId);
  return {
    /** It was recalled, though no notice may have told so. */
    isHomeworkGone: !homework,
    isDone: !unit?.tasks?.some(isWaiting),
    progress: unit ? OfflineStorageHelper.getHomeworkUnitTaskProgress(userHomeworkId, userHomeworkUnitId) : 1,
  };
}

/** How the queued work on a homework stands, and which of its finished units have to be done again. */
export function readHomeworkWork(userHomeworkId: string, units: RunnerUnit[] | null) {
  const homework = OfflineStorageHelper.get('userHomeworks')[userHomeworkId];
  const isUndone = ({ endOn, userHomeworkUnitId }: RunnerUnit) => {
    const stored = findUnit(homework, userHomeworkUnitId);
    return endOn && stored && !stored.endOn;
  };
  return {
    isDone: !listCopies(homework).some(isWaiting),
    undone: units?.filter(isUndone) ?? [],
    progress: OfflineStorageHelper.getHomeworkTaskProgress(userHomeworkId),
  };
}

import { AppConfig } from '#/common/AppConfig';
import type { Callbacks } from '#/common/callbacks';
import { filePart } from '#/common/utils/files';
import { StoreManager } from '#/store/StoreManager';
import { HomeworkOfflineProcessor as Processor } from '../homework/HomeworkOfflineProcessor';
import { BackgroundService } from '../homework/queue/BackgroundService';
import type { TaskRecord } from '../homework/queue/types';
import { OfflineStorageActions } from '../homework/store/actions';
import { OfflineStorageHelper } from '../homework/store/OfflineStorageHelper';
import { OfflineStorageThunks } from '../homework/store/thunks';
import type { NotedWork } from '../homework/store/types';
import type { UnitResult } from '../homework/UnitResultBuilder';
import type { SpokenUnit } from './exerciseOf';
import type { LinePlace } from './lines';
import type { Take } from './run';

/** A recording, and what is known of it by now. */
export type Recorded = Pick<Take, 'file' | 'remotePath' | 'result'>;
/** Gives a recording what it lacks, as if there were no network. */
export type Complete = <Known extends Recorded>(recorded: Known, place: LinePlace) => Known;

const NOBODY: Callbacks = [() => {}, () => {}];

/** What a student has handed in by speaking is his work from then on, though it is still being sent and judged. */
export function spokenWork({
  unitType,
  data,
  ownerId = '',
  ownerType = 0,
  unitId = '',
  startOn,
}: SpokenUnit) {
  const owner = [ownerId, ownerType, unitId] as const;
  const keep = (noted?: NotedWork) =>
    void StoreManager.getStore().dispatch(OfflineStorageActions.noteTasks(ownerId, unitId, noted));
  /** Only homework is kept on the device. */
  const isKept = () => AppConfig.ENABLE_OFFLINE && OfflineStorageHelper.userHomeworkExists(ownerId);
  return {
    /**
     * Notes what is owed should the app end now. `make` gives the result of completed recordings. What is noted later takes
     * its place; a result that has been taken, or queued, needs no notes. One that takes the place of another
     * (`isAgain`) goes out right behind a restart.
     */
    note(make: (complete: Complete) => UnitResult, isAgain = false) {
      if (!isKept()) return;
      const tasks: TaskRecord[] = [];
      const plan = <Answer>({ answer, task }: { answer: unknown; task?: TaskRecord }) => {
        if (task) tasks.push(BackgroundService.prepareTask(task).task);
        return answer as Answer;
      };
      const upload = (path: string) =>
        plan<{ virtualPath: string }>(Processor.planUpload(...owner, filePart(path), ...NOBODY)).virtualPath;
      const judge = (file: string, { dialogIndex, sentenceIndex }: LinePlace) =>
        plan<Take['result']>(
          Processor.planRecognition(...owner, dialogIndex, sentenceIndex, unitType, file, data, ...NOBODY),
        );
      const { answer, ...result } = make((recorded, place) => ({
        ...recorded,
        remotePath: recorded.remotePath ?? upload(recorded.file),
        result: recorded.result ?? judge(recorded.file, place),
      }));
      if (isAgain) plan(Processor.planRestart(...owner, ...NOBODY));
      // A line that is said again after the result doesn't tell when the exercise was done.
      const times = startOn === undefined ? {} : { startOn, endOn: Date.now() };
      const report = { ...result, ...times, answer: JSON.stringify(answer) };
      plan(Processor.planResult(...owner, report, ...NOBODY));
      keep({ tasks, unitData: data });
    },
    /** The student says it anew. */
    forget: () => keep(),
    /** The student has left: what was noted goes through the queue. */
    queue() {
      if (isKept())
        void StoreManager.getStore().dispatch(OfflineStorageThunks.restoreLostTasks(ownerId, unitId));
    },
  };
}

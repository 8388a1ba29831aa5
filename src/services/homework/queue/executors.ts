import { BACKGROUND_TASK_TYPE, CODES } from '#/common/Constants';
import { rest, TICK } from '#/common/utils/waiting';
import { ApiClient } from '#/services/apiClient/ApiClient';
import type { HttpResponse, ReplayFailure } from '#/services/apiClient/types';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import type { RecognitionResult } from '#/services/speech/types';
import { OfflineStorageHelper } from '../store/OfflineStorageHelper';
import type { UnitResult } from '../UnitResultBuilder';
import { BackgroundService } from './BackgroundService';
import { isOverdue, isPassingFailure, isRecall } from './failures';
import { findFile, prepareBody } from './localFiles';
import { isOwn } from './TaskQueues';
import type { TaskRecord } from './types';

const MOST_RECOGNITION_RETRIES = 3;
/** How much longer than usual a call may take that has taken too long before. */
const MOST_PATIENCE = 8;
/** The same for a recording that is soon given up: its last tries have to end while the app is open. */
const LAST_PATIENCE = 2;

/** Does one run of a task. */
export abstract class BaseTaskExecutor<Result = unknown> {
  /** Its `retryCount` may be raised during the run. */
  constructor(readonly task: TaskRecord) {}

  /** Rejects when the task has to be run again. */
  abstract run(): Promise<Result>;

  protected get patience(): number {
    return Math.min(2 ** (this.task.timeoutCount ?? 0), MOST_PATIENCE);
  }

  protected replay(): Promise<HttpResponse> {
    const { apiMethod = 'post', apiUrl = '', jsonData } = this.task;
    return ApiClient.replayAjaxCall(apiMethod, apiUrl, prepareBody(jsonData), this.patience);
  }
}

export class BaseApiCallTaskExecutor extends BaseTaskExecutor<HttpResponse> {
  async run() {
    return this.replay();
  }
}

/** The code of the service's refusal: in the body of a failed answer, or its envelope's own. */
const codeOf = (error: ReplayFailure) => (error.data as { code?: number } | null)?.code ?? error.code;

export class UnitApiCallTaskExecutor extends BaseTaskExecutor {
  async run() {
    try {
      return (await this.replay()).data;
    } catch (error) {
      if (this.dropLostHomework(codeOf(error as ReplayFailure))) return { err: error };
      throw error;
    }
  }

  /** Work for something that the service no longer has is over, once its owner's store can be told. */
  private dropLostHomework(code?: number): boolean {
    if (!isOwn(this.task)) return false;
    const { userHomeworkId = '', unitId = '' } = this.task;
    if (code === CODES.USER_HOMEWORK_UNIT_NOT_EXIST)
      OfflineStorageHelper.deleteHomeworkUnit(userHomeworkId, unitId);
    else if (isRecall(code)) OfflineStorageHelper.deleteHomework(userHomeworkId);
    else return false;
    return true;
  }
}

export class UnitUploadFileTaskExecutor extends UnitApiCallTaskExecutor {}
export class CompleteHomeworkTaskExecutor extends UnitApiCallTaskExecutor {}
export class StartHomeworkTaskExecutor extends UnitApiCallTaskExecutor {}
export class RestartUnitTaskExecutor extends UnitApiCallTaskExecutor {}

export class UpdateUnitResultApiCallTaskExecutor extends UnitApiCallTaskExecutor {
  /** The store makes the result ready with the last speech evaluation; what waits for none goes all the same. */
  override async run() {
    if (this.task.isReady === false && BackgroundService.findRecognitionOf(this.task)) {
      await rest(TICK);
      const code = CODES.BACKGROUND_TASK_NOT_READY;
      throw { code, message: code };
    }
    if (this.task.isReady === false) this.task.jsonData = this.rebuild();
    return super.run();
  }

  /** With the evaluations that have come so far. */
  private rebuild(): object {
    const { userHomeworkId = '', unitId = '', jsonData } = this.task;
    const { unitResult, ...body } = jsonData as { unitResult: UnitResult };
    return {
      ...body,
      unitResult: OfflineStorageHelper.buildUnitResult(userHomeworkId, unitId, unitResult),
    };
  }
}

export class SpeechRecognizeTaskExecutor extends BaseTaskExecutor<RecognitionResult> {
  protected override get patience() {
    return isOverdue(this.task) ? Math.min(super.patience, LAST_PATIENCE) : super.patience;
  }

  async run() {
    const { file = '', reference = { text: '', syllables: [] } } = this.task;
    const path = findFile(file);
    for (;;)
      try {
        return await SpeechRecognizeService.recognizeWhenFree(path, reference, this.patience);
      } catch (error) {
        if (isPassingFailure(error)) throw error;
        const { retryCount = 0 } = this.task;
        if (retryCount >= MOST_RECOGNITION_RETRIES) throw error;
        this.task.retryCount = retryCount + 1;
      }
  }
}

/** For what this version of the app doesn't know. */
export class UnknownTaskExecutor extends BaseTaskExecutor<undefined> {
  async run() {
    await rest(TICK);
    return undefined;
  }
}

const EXECUTORS: Record<string, new (task: TaskRecord) => BaseTaskExecutor> = {
  [BACKGROUND_TASK_TYPE.API_CALL]: BaseApiCallTaskExecutor,
  [BACKGROUND_TASK_TYPE.UNIT_UPLOAD]: UnitUploadFileTaskExecutor,
  [BACKGROUND_TASK_TYPE.RECOGNIZE_AUDIO]: SpeechRecognizeTaskExecutor,
  [BACKGROUND_TASK_TYPE.UPDATE_UNIT_RESULT]: UpdateUnitResultApiCallTaskExecutor,
  [BACKGROUND_TASK_TYPE.COMPLETE_HOMEWORK]: CompleteHomeworkTaskExecutor,
  [BACKGROUND_TASK_TYPE.START_HOMEWORK]: StartHomeworkTaskExecutor,
  [BACKGROUND_TASK_TYPE.RESTART_UNIT]: RestartUnitTaskExecutor,
  [BACKGROUND_TASK_TYPE.UNIT_API_CALL]: UnitApiCallTaskExecutor,
};

export function createExecutor(task: TaskRecord): BaseTaskExecutor {
  const Executor =
    (Object.hasOwn(EXECUTORS, task.taskType) && EXECUTORS[task.taskType]) || UnknownTaskExecutor;
  return new Executor(task);
}

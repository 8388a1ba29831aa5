import { BACKGROUND_TASK_QUEUE_TYPE, BACKGROUND_TASK_TYPE } from '#/common/Constants';
import { uuid } from '#/platform/uuid';
import type { FormBody } from '#/services/apiClient/FormBody';
import type { SpeechReference } from '#/services/speech/types';
import { getReference, type SpokenPlace } from './recordedSentence';
import type { TaskRecord } from './types';

/** The owner type of everything that belongs to a student's homework. */
const USER_HOMEWORK = 0;

type Owned = Pick<TaskRecord, 'taskType' | 'taskQueueType' | 'data' | 'ownerId' | 'ownerType'>;
type Call = Pick<TaskRecord, 'apiMethod' | 'apiUrl' | 'jsonData'>;
type OfUnit = { userHomeworkId: string; unitId: string };

export class BaseTask implements TaskRecord {
  taskType: string;
  taskQueueType: string;
  data: unknown;
  isReady = true;
  status = 0;
  error: unknown = null;
  retryCount = 0;
  ownerId?: string;
  ownerType?: number;
  key: string;
  id = uuid();

  constructor({ taskType, taskQueueType, data, ownerId, ownerType }: Owned) {
    this.taskType = taskType;
    this.taskQueueType = taskQueueType;
    this.data = data;
    this.ownerId = ownerId;
    this.ownerType = ownerType;
    this.key = [taskQueueType, ownerId, ownerType].join('@');
  }
}

export class BaseApiCallTask extends BaseTask {
  apiMethod?: string;
  apiUrl?: string;
  jsonData: unknown;

  constructor({ apiMethod, apiUrl, jsonData, ...task }: Owned & Call) {
    super(task);
    this.apiMethod = apiMethod;
    this.apiUrl = apiUrl;
    this.jsonData = jsonData;
  }
}

/** A call about a unit of a homework, or about the whole homework when the unit's id is empty. */
export class UnitApiCallTask extends BaseApiCallTask {
  unitId: string;
  userHomeworkId: string;

  constructor({ userHomeworkId, unitId, ...task }: Pick<TaskRecord, 'taskType' | 'data'> & Call & OfUnit) {
    super({
      ...task,
      taskQueueType: BACKGROUND_TASK_QUEUE_TYPE.NORMAL,
      ownerId: userHomeworkId,
      ownerType: USER_HOMEWORK,
    });
    this.unitId = unitId;
    this.userHomeworkId = userHomeworkId;
    this.key = [BACKGROUND_TASK_TYPE.UNIT_API_CALL, userHomeworkId, USER_HOMEWORK, unitId].join('@');
  }
}

const post = (taskType: string, apiUrl: string, body: unknown) => ({
  taskType,
  apiMethod: 'post',
  apiUrl,
  data: body,
  jsonData: body,
});

export class UnitUploadFileTask extends UnitApiCallTask {
  constructor({ formData, ...unit }: OfUnit & { formData: FormBody }) {
    super({ ...unit, ...post(BACKGROUND_TASK_TYPE.UNIT_UPLOAD, '/common/file/upload', formData) });
  }
}

export class UpdateUnitResultApiCallTask extends UnitApiCallTask {
  constructor({ unitResult, isReady, ...unit }: OfUnit & { unitResult: object; isReady: boolean }) {
    const body = { userHomeworkId: unit.userHomeworkId, userHomeworkUnitId: unit.unitId, unitResult };
    super({
      ...unit,
      ...post(BACKGROUND_TASK_TYPE.UPDATE_UNIT_RESULT, '/mobile/homework/unit/updateunitresult', body),
    });
    this.isReady = isReady;
  }
}

export class CompleteHomeworkTask extends UnitApiCallTask {
  constructor({ userHomeworkId }: { userHomeworkId: string }) {
    super({
      userHomeworkId,
      unitId: '',
      ...post(BACKGROUND_TASK_TYPE.COMPLETE_HOMEWORK, '/mobile/homework/unit/completehomework', {
        userHomeworkId,
      }),
    });
  }
}

export class StartHomeworkTask extends UnitApiCallTask {
  constructor({ userHomeworkId }: { userHomeworkId: string }) {
    super({
      userHomeworkId,
      unitId: '',
      ...post(BACKGROUND_TASK_TYPE.START_HOMEWORK, '/mobile/homework/unit/starthomework', { userHomeworkId }),
    });
  }
}

export class RestartUnitTask extends UnitApiCallTask {
  constructor(unit: OfUnit) {
    const body = { userHomeworkUnitId: unit.unitId };
    super({ ...unit, ...post(BACKGROUND_TASK_TYPE.RESTART_UNIT, '/mobile/homework/unit/restart', body) });
  }
}

type Recording = OfUnit & SpokenPlace & { file: string };

export class SpeechRecognizeTask extends BaseTask {
  unitId: string;
  dialogIndex: number;
  sentenceIndex: number;
  unitType: string;
  userHomeworkId: string;
  file: string;
  reference: SpeechReference;
  unitData: unknown;

  constructor(recording: Recording) {
    const { userHomeworkId, unitId, dialogIndex, sentenceIndex, unitType, file, unitData } = recording;
    super({
      taskType: BACKGROUND_TASK_TYPE.RECOGNIZE_AUDIO,
      taskQueueType: BACKGROUND_TASK_QUEUE_TYPE.NORMAL,
      data: null,
      ownerId: userHomeworkId,
      ownerType: USER_HOMEWORK,
    });
    this.unitId = unitId;
    this.dialogIndex = dialogIndex;
    this.sentenceIndex = sentenceIndex;
    this.unitType = unitType;
    this.userHomeworkId = userHomeworkId;
    this.file = file;
    this.reference = getReference(recording);
    this.unitData = unitData;
    const subject = [userHomeworkId, USER_HOMEWORK, unitId, userHomeworkId, dialogIndex, sentenceIndex];
    this.key = `recognizeFile|${subject.join('@')}`;
  }
}

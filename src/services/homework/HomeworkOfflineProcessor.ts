import { AppConfig } from '#/common/AppConfig';
import { BACKGROUND_TASK_QUEUE_TYPE, BACKGROUND_TASK_TYPE, FILE_STORAGE } from '#/common/Constants';
import type { ApiError, Callbacks, OnFailure, OnSuccess } from '#/common/callbacks';
import { getTimeZone } from '#/common/utils/language';
import { convertToAbsoluteUrl } from '#/common/utils/urls';
import type { FilePart } from '#/platform/formData/types';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { willPass } from '#/services/apiClient/answers';
import { FormBody } from '#/services/apiClient/FormBody';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { UserSettingApi } from '#/services/user/UserSettingApi';
import { StoreManager } from '#/store/StoreManager';
import { SessionHelper, shouldUseOnlineService } from '#/store/session/SessionHelper';
import { BackgroundService } from './queue/BackgroundService';
import { getReference } from './queue/recordedSentence';
import {
  BaseApiCallTask,
  CompleteHomeworkTask,
  RestartUnitTask,
  SpeechRecognizeTask,
  StartHomeworkTask,
  UnitUploadFileTask,
  UpdateUnitResultApiCallTask,
} from './queue/tasks';
import type { TaskRecord } from './queue/types';
import { OfflineStorageActions } from './store/actions';
import { toldIn } from './store/homeworkRecords';
import { OfflineStorageHelper } from './store/OfflineStorageHelper';
import type { RecordSetting, SentencePlace } from './store/types';
import type { UnitResult } from './UnitResultBuilder';

/** A network may be there and carry nothing: nobody looks at a finished homework for minutes until that is clear. */
const PATIENCE = 10_000;

/** What an operation does, once its arguments are known. */
type Work = {
  /** Who is told how it ends. */
  ends: Callbacks;
  /** Asks the service now. A time-out is given for what can be put aside after all. */
  send: (onSuccess: OnSuccess, onFailure: OnFailure, timeout?: number) => void;
  /** Puts the work aside: what the caller is told meanwhile, and what goes into the queue. */
  wait: () => { answer: unknown; task?: TaskRecord };
  /** The answer comes before the task is queued. Otherwise the stored homework knows of the task already. */
  answersFirst?: boolean;
  /** Why it can't be done, if so. */
  findObstacle?: () => ApiError | undefined;
  /** There is no homework to queue it for: it is done now, or it fails. */
  isNobodys?: boolean;
  /** Whether it has to come after work that is on its way just now. */
  mustWait?: () => boolean;
  /**
   * Whether the caller decides what becomes of it when the service turns out to be out of reach. All else is put aside
   * then, too: for that nobody does a unit twice, or waits for minutes before saying it better.
   */
  isCallersMatter?: boolean;
};

function queue({ wait, answersFirst, ends: [onSuccess] }: Work, userId?: string) {
  const { answer, task } = wait();
  const append = () => task && OfflineStorageHelper.appendTask({ ...task, userId });
  if (!answersFirst) append();
  // Never in a later turn: what was chosen, and whether it is right, are drawn as one.
  try {
    onSuccess(answer);
  } finally {
    // Whatever the caller makes of the answer, the work is owed.
    if (answersFirst) append();
  }
}

/**
 * The two forms of an operation: one that asks the service while it can be reached, and one that always queues its
 * work, for most operations as long as working offline is allowed. `plan` only tells what the second would do.
 */
function inBothForms<Given extends unknown[]>(
  describe: (...given: Given) => Work,
  mayQueue = () => AppConfig.ENABLE_OFFLINE,
) {
  const form =
    (sendsNow: () => boolean) =>
    (...given: Given) => {
      const work = describe(...given);
      const [onSuccess, onFailure] = work.ends;
      const userId = SessionHelper.get('userId') ?? undefined;
      const mayBePutAside = !work.isCallersMatter && mayQueue();
      const fail = (error: ApiError) => {
        if (mayBePutAside && willPass(error)) queue(work, userId);
        else onFailure(error);
      };
      const obstacle = work.findObstacle?.();
      if (obstacle) setTimeout(() => onFailure(obstacle), 0);
      else if (work.isNobodys || (sendsNow() && !(mayQueue() && work.mustWait?.())))
        work.send(onSuccess, fail, mayBePutAside ? PATIENCE : undefined);
      else queue(work);
    };
  return {
    direct: form(shouldUseOnlineService),
    queued: form(() => !mayQueue()),
    plan: (...given: Given) => describe(...given).wait(),
  };
}

const post =
  (path: string, fields: object): Work['send'] =>
  (onSuccess, onFailure, timeout) =>
    ApiClient.forcePost(path, fields, onSuccess, onFailure, { mustBeDone: true, timeout });

/** Callers go by the ids and the result, whatever the service leaves out of its answer. */
const withSent = (sent: object, [onSuccess, onFailure]: Callbacks): Callbacks => [
  (answer: object | null) => onSuccess({ ...sent, ...toldIn(answer) }),
  onFailure,
];

type LocalFile = Omit<FilePart, 'name'> & { name?: string };

let lastUpload = 0;

/** The place on the server that a queued file will have. No two files get the same. */
function reservePlace() {
  lastUpload = Math.max(Date.now(), lastUpload + 1);
  const time = new Date(lastUpload);
  const month = time.getUTCMonth() + 1;
  return {
    fileName: `TEMP_FILE_${time.toISOString().replace(/\D/g, '')}`,
    uploadPath: `${FILE_STORAGE.TEMP_PATH}tables/${time.getUTCFullYear()}/${month}/tables/UserHomeworkUnits/Files/`,
  };
}

function makeForm(fileData: LocalFile, place: object = {}): FormBody {
  const form = new FormBody();
  const parts = {
    table: 'UserHomeworkUnits',
    field: 'Files',
    clientType: 1,
    clientVersion: AppConfig.APP_CLIENT_VERSION,
    clientBuild: AppConfig.APP_CLIENT_BUILD,
    timeZone: getTimeZone(),
    fileData,
    ...place,
  };
  for (const [name, value] of Object.entries(parts)) form.append(name, value);
  return form;
}

const uploadFile = inBothForms(
  (userHomeworkId: string, _ownerType: number, unitId: string, file: LocalFile, ...ends: Callbacks) => ({
    ends,
    isNobodys: !userHomeworkId,
    send: post('/common/file/upload', makeForm(file)),
    wait: () => {
      const place = reservePlace();
      const [extension = '.wav'] = /\.[^./]+$/.exec(file.name ?? '') ?? [];
      const virtualPath = place.uploadPath + place.fileName + extension;
      return {
        answer: { virtualPath, absoluteUrl: convertToAbsoluteUrl(virtualPath) },
        task: new UnitUploadFileTask({ userHomeworkId, unitId, formData: makeForm(file, place) }),
      };
    },
    answersFirst: true,
    isCallersMatter: true,
  }),
);

const recognizeFile = inBothForms(
  (
    userHomeworkId: string,
    _ownerType: number,
    unitId: string,
    dialogIndex: number,
    sentenceIndex: number,
    unitType: string,
    file: string,
    unitData: unknown,
    ...ends: Callbacks
  ) => {
    const recording = { userHomeworkId, unitId, dialogIndex, sentenceIndex, unitType, file, unitData };
    return {
      ends,
      isNobodys: !userHomeworkId,
      send: (onSuccess, onFailure) => {
        SpeechRecognizeService.recognizeFile(file, getReference(recording)).then(onSuccess, onFailure);
      },
      wait: () => ({
        answer: { nodeArray: [], wordResultArray: [], accuracyScore: null, isOffline: true },
        task: new SpeechRecognizeTask(recording),
      }),
      answersFirst: true,
      isCallersMatter: true,
    };
  },
);

const updateUnitResult = inBothForms(
  (
    userHomeworkId: string,
    _ownerType: number,
    unitId: string,
    unitResult: UnitResult,
    ...ends: Callbacks
  ) => {
    const unit = { userHomeworkId, userHomeworkUnitId: unitId };
    return {
      ends: withSent({ ...unit, ...unitResult }, ends),
      findObstacle: () => OfflineStorageHelper.takeRefusal(userHomeworkId, unitId),
      send: post('/mobile/homework/unit/updateunitresult', { ...unit, unitResult }),
      wait: () => {
        const isReady = OfflineStorageHelper.isUpdateUnitResultTaskReadyWhenCreate(userHomeworkId, unitId);
        return {
          answer: { ...unit, ...unitResult },
          task: new UpdateUnitResultApiCallTask({ userHomeworkId, unitId, unitResult, isReady }),
        };
      },
      mustWait: () => BackgroundService.isOwed(userHomeworkId, unitId),
    };
  },
);

const completeHomework = inBothForms((userHomeworkId: string, _ownerType: number, ...ends: Callbacks) => ({
  ends: withSent({ userHomeworkId }, ends),
  send: post('/mobile/homework/unit/completehomework', { userHomeworkId }),
  wait: () => ({
    answer: { userHomeworkId, isOffline: true },
    task: BackgroundService.isCompleting(userHomeworkId)
      ? undefined
      : new CompleteHomeworkTask({ userHomeworkId }),
  }),
  mustWait: () => BackgroundService.isOwed(userHomeworkId),
}));

const startHomework = inBothForms((userHomeworkId: string, _ownerType: number, ...ends: Callbacks) => ({
  ends: withSent({ userHomeworkId }, ends),
  send: post('/mobile/homework/unit/starthomework', { userHomeworkId }),
  wait: () => ({
    answer: { userHomeworkId, isOffline: true },
    task: new StartHomeworkTask({ userHomeworkId }),
  }),
  answersFirst: true,
}));

const restart = inBothForms(
  (userHomeworkId: string, _ownerType: number, unitId: string, ...ends: Callbacks) => ({
    ends,
    send: post('/mobile/homework/unit/restart', { userHomeworkUnitId: unitId }),
    wait: () => ({
      answer: { userHomeworkId, userHomeworkUnitId: unitId, isOffline: true },
      task: new RestartUnitTask({ userHomeworkId, unitId }),
    }),
    // A result that arrives after the restart would undo it.
    mustWait: () => BackgroundService.isSendingOf(userHomeworkId, unitId),
    answersFirst: true,
  }),
);

const always = () => true;

const getRecordConfig = inBothForms(
  (...ends: Callbacks) => ({
    ends,
    send: UserSettingApi.getRecordConfig,
    wait: () => ({ answer: OfflineStorageHelper.getRecordSetting() }),
  }),
  always,
);

const setRecordConfig = inBothForms(
  (setting: RecordSetting, ...ends: Callbacks) => ({
    ends,
    send: (...call) => UserSettingApi.setRecordConfig(setting, ...call),
    wait: () => ({
      answer: setting,
      task: new BaseApiCallTask({
        ownerId: 'General',
        ownerType: 0,
        taskQueueType: BACKGROUND_TASK_QUEUE_TYPE.UPLOAD,
        taskType: BACKGROUND_TASK_TYPE.API_CALL,
        apiMethod: 'post',
        apiUrl: '/mobile/me/usersetting/setrecordconfig',
        jsonData: setting,
        data: setting,
      }),
    }),
    answersFirst: true,
  }),
  always,
);

/** Evaluations that wait for a network, of a unit or of one sentence in it: what is said anew replaces them. */
function dropEvaluations(userHomeworkId: string, unitId: string, sentence?: SentencePlace) {
  if (OfflineStorageHelper.homeworkRecognizeAudioTaskCount(userHomeworkId, unitId) > 0)
    StoreManager.getStore().dispatch(OfflineStorageActions.dropEvaluations(userHomeworkId, unitId, sentence));
}

/**
 * Every call about homework that may have to wait for the network. Each takes a callback for the answer and one for
 * a failure last.
 */
export const HomeworkOfflineProcessor = {
  uploadFileImmediately: uploadFile.direct,
  uploadFile: uploadFile.queued,
  recognizeFileImmediately: recognizeFile.direct,
  recognizeFile: recognizeFile.queued,
  dropEvaluations,
  updateUnitResultImmediately: updateUnitResult.direct,
  updateUnitResult: updateUnitResult.queued,
  planUpload: uploadFile.plan,
  planRecognition: recognizeFile.plan,
  planRestart: restart.plan,
  planResult: updateUnitResult.plan,
  completeHomeworkImmediately: completeHomework.direct,
  completeHomework: completeHomework.queued,
  startHomework: startHomework.direct,
  startHomeworkOffline: startHomework.queued,
  restart: restart.direct,
  restartOffline: restart.queued,
  getRecordConfig: getRecordConfig.direct,
  getOfflineRecordSetting: getRecordConfig.queued,
  setRecordConfig: setRecordConfig.direct,
  setOfflineRecordConfig: setRecordConfig.queued,
};

import type { OnFailure } from '#/common/callbacks';
import { openSound } from '#/platform/player';
import { SessionHelper } from '#/store/session/SessionHelper';
import { HomeworkOfflineProcessor } from '../homework/HomeworkOfflineProcessor';
import { SpeechRecognizeService } from '../speech/SpeechRecognizeService';
import { listLines, type SpokenContent } from './lines';
import { type PerformedRun, performRun } from './performRun';
import { type Run, type RunSettings, startRun } from './run';
import { createWorkers, type Exercise } from './runWorkers';

/** The exercise that is spoken, and whose homework it belongs to. */
export type SpokenUnit = {
  unitType: string;
  data: SpokenContent;
  /** Without an owner nothing waits for a network. */
  ownerId?: string;
  ownerType?: number;
  unitId?: string;
};

type Answers = {
  /** Draws the run as it is now. Its two ends are told once each: the steps "reported" and "left". */
  onChange: (run: Run, before: Run) => void;
  askToSendAgain: Exercise['askToSendAgain'];
};

/** Sends recordings and has them judged; without a network both are queued with the homework. */
function exerciseOf({ unitType, data, ownerId = '', ownerType = 0, unitId = '' }: SpokenUnit) {
  const owner = [ownerId, ownerType, unitId] as const;
  return {
    upload: (path: string) =>
      new Promise<{ virtualPath: string }>((resolve, reject) => {
        const file = { uri: `file://${path}`, type: 'multipart/form-data', name: path };
        const send = (onFailure: OnFailure) =>
          HomeworkOfflineProcessor.uploadFileImmediately(...owner, file, resolve, onFailure);
        // When the network has gone meanwhile, the second try puts it aside, and nobody need be asked.
        send((error) => (SessionHelper.isNetworkConnected() ? reject(error) : send(reject)));
      }),
    recognize: (file, { dialogIndex, sentenceIndex }) =>
      new Promise((resolve, reject) => {
        HomeworkOfflineProcessor.dropEvaluations(ownerId, unitId, { dialogIndex, sentenceIndex });
        const sentence = [dialogIndex, sentenceIndex, unitType, file, data] as const;
        HomeworkOfflineProcessor.recognizeFileImmediately(...owner, ...sentence, resolve, reject);
      }),
  } satisfies Omit<Exercise, 'askToSendAgain'>;
}

/** Begins to go through a spoken exercise. Who closes it unreported leaves nothing behind that is waited for. */
export function beginRun(
  unit: SpokenUnit,
  settings: RunSettings,
  { onChange, askToSendAgain }: Answers,
): { run: Run } & PerformedRun {
  const exercise = { ...exerciseOf(unit), askToSendAgain };
  const workers = createWorkers({ openSound, record: SpeechRecognizeService.record }, exercise);
  const run = startRun(listLines(unit.unitType, unit.data), settings);
  let isReported = false;
  const performed = performRun(run, workers, (now, before) => {
    isReported = now.step.is === 'reported';
    onChange(now, before);
  });
  return {
    run,
    press: performed.press,
    close() {
      performed.close();
      if (!isReported) HomeworkOfflineProcessor.dropEvaluations(unit.ownerId ?? '', unit.unitId ?? '');
    },
  };
}

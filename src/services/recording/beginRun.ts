import { openSound } from '#/platform/player';
import { HomeworkOfflineProcessor } from '../homework/HomeworkOfflineProcessor';
import { SpeechRecognizeService } from '../speech/SpeechRecognizeService';
import { exerciseOf, type SpokenUnit } from './exerciseOf';
import { listLines, type SpokenContent } from './lines';
import { type PerformedRun, performRun } from './performRun';
import { type Run, type RunSettings, startRun } from './run';
import { createWorkers, type Exercise } from './runWorkers';

type Answers = {
  /** Draws the run as it is now. Its two ends are told once each: the steps "reported" and "left". */
  onChange: (run: Run, before: Run) => void;
  askToSendAgain: Exercise['askToSendAgain'];
};

/** Begins to go through a spoken exercise. Who closes it unreported leaves nothing behind that is waited for. */
export function beginRun(
  unit: SpokenUnit<SpokenContent>,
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

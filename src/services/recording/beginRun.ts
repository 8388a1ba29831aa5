import { openSound } from '#/platform/player';
import { HomeworkOfflineProcessor } from '../homework/HomeworkOfflineProcessor';
import type { UnitResult } from '../homework/UnitResultBuilder';
import { SpeechRecognizeService } from '../speech/SpeechRecognizeService';
import { exerciseOf, type SpokenUnit } from './exerciseOf';
import { type Line, listLines, type SpokenContent } from './lines';
import { type PerformedRun, performRun } from './performRun';
import { type Run, type RunSettings, startRun } from './run';
import { createWorkers, type Exercise } from './runWorkers';
import { type Complete, spokenWork } from './spokenWork';

const mapTakes = (run: Run, complete: Complete): Run => ({
  ...run,
  takes: Object.fromEntries(
    Object.entries(run.takes).map(([at, take]) => [at, complete(take, run.lines[Number(at)] as Line)]),
  ),
});

type Answers = {
  /** What is handed in of a run. */
  resultOf: (run: Run) => UnitResult;
  /** Draws the run as it is now. Its two ends are told once each: the steps "reported" and "left". */
  onChange: (run: Run, before: Run) => void;
  askToSendAgain: Exercise['askToSendAgain'];
};

type BegunRun = { run: Run } & PerformedRun & {
    /** The student has left the exercise: what he has handed in goes on without it. */
    leave(): void;
  };

/** Begins to go through a spoken exercise. Who gives it up leaves nothing behind that is waited for. */
export function beginRun(
  unit: SpokenUnit<SpokenContent>,
  settings: RunSettings,
  { resultOf, onChange, askToSendAgain }: Answers,
): BegunRun {
  const exercise = { ...exerciseOf(unit), askToSendAgain };
  const workers = createWorkers({ openSound, record: SpeechRecognizeService.record }, exercise);
  const run = startRun(listLines(unit.unitType, unit.data), settings);
  const work = spokenWork(unit);
  let last = run;
  const performed = performRun(run, workers, (now, before) => {
    last = now;
    if (now.isSubmitted && !(before.isSubmitted && now.takes === before.takes))
      work.note((complete) => resultOf(mapTakes(now, complete)));
    onChange(now, before);
  });
  const close = () => {
    performed.close();
    if (last.step.is === 'reported') return;
    if (last.isSubmitted) work.forget();
    HomeworkOfflineProcessor.dropEvaluations(unit.ownerId ?? '', unit.unitId ?? '');
  };
  return {
    run,
    press: performed.press,
    close,
    leave() {
      if (!last.isSubmitted) return close();
      performed.close();
      if (last.step.is !== 'reported') work.queue();
    },
  };
}

import { useContext, useState } from 'react';

import { ExerciseFrame } from '../shared/ExerciseFrame';
import { HeldWayOn } from '../shared/NoWayOn';
import { UnbuiltUnit } from '../shared/UnbuiltUnit';
import type { UnitProps, UnitResult } from '../types';
import { UnitView } from '../UnitView';

type Data = {
  /** Each with its content as JSON text. */
  units: { unitType: string; data: string }[];
};

/** Several exercises in the same place, one after the other. What they tell is passed on with their place in the row. */
export function CPUnit({ data: { units }, countsAsOne, startsAt = 0, ...runner }: UnitProps<Data>) {
  const [childUnitIndex, setChildUnitIndex] = useState(startsAt);
  /** The one that has its answer. What another tells as it leaves doesn't concern the next. */
  const [answered, setAnswered] = useState<number>();
  const { isHeld } = useContext(HeldWayOn);
  const child = units[childUnitIndex];
  if (!child) return <UnbuiltUnit onContinue={runner.onContinue} />;

  // The way on from the last one is the runner's.
  const isLast = childUnitIndex === units.length - 1;
  const { onReportResult, onDraftChange, onCompleted, onContinue }: Partial<typeof runner> =
    countsAsOne && !isLast ? {} : runner;
  /** One that judges nothing, such as a character stroke by stroke, has no more to say once the row has its result. */
  const report = (result: UnitResult) => {
    if (!runner.reportResultDone || Object.keys(result).length > 0)
      onReportResult?.({ ...result, childUnitIndex });
  };
  const complete = (result?: UnitResult) => {
    setAnswered(childUnitIndex);
    onCompleted?.({ ...result, childUnitIndex });
  };
  const goOn = () => {
    if (!isLast) setChildUnitIndex(childUnitIndex + 1);
    onContinue?.();
  };
  return (
    <ExerciseFrame
      unitType={child.unitType}
      title="Continue"
      onContinue={!isLast && answered === childUnitIndex && !isHeld ? goOn : undefined}
    >
      <UnitView
        id={String(childUnitIndex)}
        unitType={child.unitType}
        data={child.data}
        onReportResult={report}
        takesAtOnce={runner.takesAtOnce || !runner.onDraftChange}
        onDraftChange={(draft) => {
          setAnswered(draft ? childUnitIndex : undefined);
          // Once the row has its result, the way on hands in nothing more: what is mended after that doesn't wait for it.
          if (draft && runner.reportResultDone) report(draft);
          else onDraftChange?.(draft && { ...draft, childUnitIndex });
        }}
        onCompleted={complete}
        onPostpone={runner.onPostpone && (() => runner.onPostpone?.(childUnitIndex))}
        onContinue={() => {
          // One that can't be shown is passed by, and the runner has to know which. Of a whole row it awaits a result.
          if (countsAsOne) report({});
          complete();
          goOn();
        }}
      />
    </ExerciseFrame>
  );
}

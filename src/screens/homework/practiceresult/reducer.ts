import type { Callbacks } from '#/common/callbacks';
import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { isRecord } from '#/common/utils/values';
import type { SpokenUnitData } from '#/screens/course/units/results/types';
import { readContent } from '#/services/homework/readContent';
import { sayAgain } from '#/services/homework/steps';
import type { UserHomeworkUnit } from '#/services/homework/store/types';
import { tellRefusal } from '#/services/homework/tellRefusal';
import { parse, type UnitResult } from '#/services/homework/UnitResultBuilder';
import { defineScreen } from '#/store/defineScreen';
import { PracticeResultApi, type Report } from './PracticeResultApi';

/** An exercise with its content, and that of its item where it is one of several on a page. */
type PracticeData = SpokenUnitData &
  Pick<UserHomeworkUnit, 'userHomeworkUnitId' | 'childUnitIndex'> & { totalScore?: number; rank?: number };

type Unit = Partial<UserHomeworkUnit> & { totalScore?: number; rank?: number };

function readData({ unitType = '', data, ...unit }: Unit): PracticeData {
  const { userHomeworkUnitId = '', childUnitIndex, totalScore, rank } = unit;
  const content = readContent(parse(data));
  const items = isRecord(content) && Array.isArray(content.singleUnits) ? content.singleUnits : [];
  return {
    unitType,
    ...(isRecord(content) && content),
    ...{ userHomeworkUnitId, childUnitIndex, totalScore, rank },
    ...items[childUnitIndex ?? 0],
  };
}

const readResult = ({ score, answer, files }: Unit): UnitResult => ({
  score,
  answer: parse(answer) ?? null,
  files: (parse(files) as string[] | undefined) ?? null,
});

const INITIAL_STATE = { data: null as PracticeData | null, result: null as UnitResult | null };

export const practiceResult = defineScreen(NamespaceRegistry.screens.homework.practiceresult, INITIAL_STATE, {
  steps: {
    loadScreenView: {
      call: PracticeResultApi.loadScreenView,
      success: (_, { userHomeworkUnit }, { result }) => ({
        data: readData(userHomeworkUnit),
        result: result ?? readResult(userHomeworkUnit),
      }),
    },
    updateUnitResult: {
      as: sayAgain,
      call: (report: Report, ...[onSuccess, onFailure]: Callbacks<Partial<UserHomeworkUnit>>) =>
        PracticeResultApi.updateUnitResult(report, onSuccess, (error) => {
          tellRefusal(error);
          onFailure(error);
        }),
      // Each report holds all lines: only the newest answer tells how things stand.
      latest: true,
      success: ({ data }, unit, { userHomeworkUnitId }) =>
        // The answer may come when the next exercise is there.
        data?.userHomeworkUnitId === userHomeworkUnitId
          ? {
              result: readResult(unit),
              // One that waits on the device tells of the result alone.
              data: unit.unitType && unit.data ? readData(unit) : data,
            }
          : {},
    },
  },
});

import { NamespaceRegistry } from '#/common/NamespaceRegistry';
import { isRecord } from '#/common/utils/values';
import type { SpokenUnitData } from '#/screens/course/units/results/types';
import { readContent } from '#/services/homework/readContent';
import { parse, type UnitResult } from '#/services/homework/UnitResultBuilder';
import { defineScreen } from '#/store/defineScreen';
import type { PlanUnit } from '../practice/PlanPracticeApi';
import { PlanPracticeResultApi } from './PlanPracticeResultApi';

type State = { data: (SpokenUnitData & { id: string }) | null; result: UnitResult | null };
const INITIAL_STATE: State = { data: null, result: null };

/** What a result view shows of an exercise: its first item's fields win over its own. */
function readData({ id, unitType = '', data }: PlanUnit) {
  const content = readContent(parse(data));
  const fields = isRecord(content) ? content : {};
  const [first] = Array.isArray(fields.singleUnits) ? fields.singleUnits : [];
  return { unitType, ...fields, id, ...first };
}

export const planPracticeResult = defineScreen(
  NamespaceRegistry.screens.parlova.practiceresult,
  INITIAL_STATE,
  {
    steps: {
      loadScreenView: {
        call: PlanPracticeResultApi.loadScreenView,
        success: (_, { unit }, { result }) => ({ data: readData(unit), result }),
      },
      updateUnitResult: { call: PlanPracticeResultApi.updateUnitResult },
    },
    changes: {
      /** A sentence was said again. */
      takeResult: (_, { result }: { result: UnitResult }) => ({ result }),
    },
  },
);

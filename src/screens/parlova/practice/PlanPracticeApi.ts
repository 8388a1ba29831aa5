import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import { withLists } from '#/services/apiClient/withLists';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import type { PracticePlan } from '../common/PlanApi';
import { type PlanUnitIds, queueReport, sendInTurn, type Visit } from './reports';

export type PlanUnit = {
  id: string;
  unitType: string;
  /** The content's JSON text. */
  data: string;
  pinyin?: boolean;
  translation?: boolean;
  cover?: string;
};

/** Where the next exercise stands, and the first and the last one of the current study, counted over the book. */
type Places = Record<'currentUnitIndex' | 'periodStartUnitIndex' | 'periodEndUnitIndex', number>;

export type Practice = {
  plan: PracticePlan & Partial<Places>;
  /** None where no review waits. */
  units: PlanUnit[];
  useLocalFilePath?: boolean;
};

/** Whether somebody does so well that the next book may begin already. No answer is no offer. */
export type UpgradeOffer = {
  canUpgrade?: boolean;
  currentBookName?: string;
  nextBookName?: string;
  nextBookId?: string;
} | null;

export type Report = PlanUnitIds &
  Omit<UnitResult, 'files'> & { startOn: number | null; endOn: number; files?: string | string[] | null };

/** What was learned in a study. Of a review the service may say nothing. */
export type Completed = {
  dialogCount?: number;
  keywordCount?: number;
  finished?: boolean;
  book?: string;
} | null;

type Sent = { report: Report; visit: Visit };
const PATH = '/mobile/parlova/practice';

const idsOf = ({ planId, unitId }: PlanUnitIds) => ({ planId, unitId });

export const PlanPracticeApi = {
  /** A second answer would begin the practice again under the student's hands. */
  loadScreenView: (searchVO: { planId: string; type: number }, ...ends: Callbacks<Practice>) =>
    ApiClient.forcePost(`${PATH}/loadscreenview`, { searchVO }, ...withLists(ends, 'units')),
  updateUnitResult: ({ report, visit }: Sent, ...ends: Callbacks<UpgradeOffer>) =>
    sendInTurn(`${PATH}/updateunitresult`, { ids: idsOf(report), body: report, visit }, ...ends),
  /** In a review the student goes on, whatever becomes of it. */
  reviewUnit: ({ report }: Sent, ...[onSuccess, onFailure]: Callbacks<unknown>) =>
    sendInTurn(`${PATH}/reviewunit`, { ids: idsOf(report), body: report }, onSuccess, (error) => {
      queueReport(`${PATH}/reviewunit`, report, report);
      onFailure(error);
    }),
  restart: ({ undone, ...ids }: PlanUnitIds & { undone: Report | null }, ...ends: Callbacks<unknown>) =>
    sendInTurn(`${PATH}/restart`, { ids, body: ids }, ...ends),
  complete: (fields: { planId: string }, ...ends: Callbacks<Completed>) =>
    ApiClient.forcePost(`${PATH}/complete`, fields, ...ends, ONCE),
};

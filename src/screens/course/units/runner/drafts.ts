import type { UnitResult } from '../types';

/** They grow turn by turn. Only the student knows when they are complete. */
const DRAFTED = ['PSAH2', 'PSDB2'];

export const isDrafted = (unitType?: string) => DRAFTED.includes(unitType ?? '');

type Receivers = {
  /** Hands a result in. */
  report: (result: UnitResult) => void;
  /** Keeps it until the student goes on. With null there is nothing to hand in for now. */
  keep: (draft: UnitResult | null) => void;
};

/** How a runner takes what an exercise reports: of most exercises the first result is handed in at once. */
export const receiveResults = (unitType: string, { report, keep }: Receivers) => ({
  onReportResult: isDrafted(unitType) ? keep : report,
  onDraftChange: keep,
});

import type { Callbacks } from '#/common/callbacks';
import { filePart } from '#/common/utils/files';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { FormBody } from '#/services/apiClient/FormBody';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import type { PlanUnit, UpgradeOffer } from '../practice/PlanPracticeApi';
import { appendClient, type PlanUnitIds, sendInTurn, type Visit } from '../practice/reports';

export type Load = PlanUnitIds & { result: UnitResult };
type SaidAgain = PlanUnitIds & { result: UnitResult; visit: Visit };

/** What lies on the server begins like this. */
const REMOTE = '~/';

/** The result with the recordings that only this device has. */
function writeForm({ planId, unitId, result }: Omit<SaidAgain, 'visit'>) {
  const { answer, files, ...rest } = result;
  const form = new FormBody();
  for (const path of files ?? [])
    if (path && !path.startsWith(REMOTE)) form.append('fileData', filePart(path));
  appendClient(form);
  const unitResult = {
    ...rest,
    ...(answer ? { answer: JSON.stringify(answer) } : {}),
    ...(files && { files: JSON.stringify(files) }),
    planId,
    unitId,
  };
  form.append('unitResult', JSON.stringify(unitResult));
  return form;
}

export const PlanPracticeResultApi = {
  loadScreenView: ({ planId, unitId }: Load, ...ends: Callbacks<{ unit: PlanUnit }>) =>
    ApiClient.forcePost(
      '/mobile/parlova/practiceresult/loadscreenview',
      { inVO: { planId, unitId } },
      ...ends,
    ),
  updateUnitResult: ({ visit, ...fields }: SaidAgain, ...ends: Callbacks<UpgradeOffer>) => {
    const ids = { planId: fields.planId, unitId: fields.unitId };
    sendInTurn(
      '/mobile/parlova/practiceresult/updateunitresult',
      { ids, body: writeForm(fields), visit },
      ...ends,
    );
  },
};

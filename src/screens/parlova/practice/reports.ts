import { AppConfig } from '#/common/AppConfig';
import type { Callbacks } from '#/common/callbacks';
import { filePart } from '#/common/utils/files';
import { createTurns } from '#/common/utils/turns';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { FormBody } from '#/services/apiClient/FormBody';
import { OfflineDataLoader } from '#/services/homework/OfflineDataLoader';
import { BackgroundService } from '#/services/homework/queue/BackgroundService';
import { SessionHelper } from '#/store/session/SessionHelper';

/** An exercise of a student's plan. */
export type PlanUnitIds = { planId: string; unitId: string };

/** While a screen is open, it decides about a call that has failed. What fails afterwards is sent by the queue. */
export type Visit = { isOver: boolean };

const keyOf = ({ planId, unitId }: PlanUnitIds) => [SessionHelper.get('userId'), planId, unitId].join('@');

/** Hands a report to the queue, which sends the same call as soon as it can. */
export function queueReport(path: string, ids: PlanUnitIds, body: object) {
  const isUpload = FormBody.isForm(body);
  BackgroundService[isUpload ? 'addUploadTask' : 'addNormalTask'](keyOf(ids), 'post', path, body);
}

/**
 * An older call that arrives late would undo a newer one for the same exercise: a restart the new result, a report the
 * next one. Exercises don't wait for each other.
 */
const lines = new Map<string, ReturnType<typeof createTurns>>();
// What is still on its way then is never answered.
ApiClient.events.on('left', () => lines.clear());

export function sendInTurn<Answer>(
  path: string,
  { ids, body, visit }: { ids: PlanUnitIds; body: object; visit?: Visit },
  ...[onSuccess, onFailure]: Callbacks<Answer>
) {
  const send = () =>
    new Promise<void>((done) =>
      ApiClient.forcePost(
        path,
        body,
        (answer: Answer) => {
          onSuccess(answer);
          done();
        },
        (error) => {
          if (visit?.isOver) queueReport(path, ids, body);
          onFailure(error);
          done();
        },
      ),
    );
  const inTurn = lines.get(keyOf(ids)) ?? createTurns();
  lines.set(keyOf(ids), inTurn);
  void inTurn(send);
}

/** Queues a recording of an exercise. Nobody waits for it. */
export function queueRecording(path: string, ids: PlanUnitIds) {
  const folder = OfflineDataLoader.generateAudioFilePath(SessionHelper.get('userId'), ids.planId, ids.unitId);
  const form = new FormBody();
  form.append('uploadPath', `~${folder}`);
  form.append('table', 'ParlovaLearnedUnits');
  form.append('field', 'Files');
  appendClient(form);
  form.append('fileData', filePart(path));
  form.append('planId', ids.planId);
  form.append('unitId', ids.unitId);
  queueReport('/mobile/parlova/practice/uploadfile', ids, form);
}

export function appendClient(form: FormBody) {
  form.append('clientType', 1);
  form.append('clientVersion', AppConfig.APP_CLIENT_VERSION);
  form.append('clientBuild', AppConfig.APP_CLIENT_BUILD);
}

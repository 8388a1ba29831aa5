import { filePart } from '#/common/utils/files';
import { HomeworkOfflineProcessor } from '#/services/homework/HomeworkOfflineProcessor';
import type { UnitResult } from '#/services/homework/UnitResultBuilder';
import type { Report, UnitIds } from './RunnerApi';

const isOnServer = (path: string) => /^(~\/|https?:)/i.test(path);

/** Has a recording sent with the homework, and gives the place that it will have at the school. */
export const queueUpload = ({ userHomeworkId, userHomeworkUnitId }: UnitIds, path: string) =>
  new Promise<string>((resolve, reject) =>
    HomeworkOfflineProcessor.uploadFile(
      userHomeworkId,
      0,
      userHomeworkUnitId,
      filePart(path.replace(/^file:\/\//, '')),
      ({ virtualPath }) => resolve(virtualPath),
      reject,
    ),
  );

/** Whether a result names recordings that are on the device only. */
export const hasOwnFiles = ({ files }: UnitResult) => !(files ?? []).every(isOnServer);

/**
 * Sends the recordings that a result names by their place on the device, and names their place on the server instead.
 * When it resolves, the uploads stand in the queue: the result comes behind them.
 */
export async function withUploadedFiles({ unitResult, ...unit }: Report): Promise<UnitResult> {
  const { answer } = unitResult;
  const files = unitResult.files ?? [];
  const places = await Promise.all(files.map((path) => (isOnServer(path) ? path : queueUpload(unit, path))));
  const rename = (text: string, path: string, i: number) =>
    text.replaceAll(JSON.stringify(path), () => JSON.stringify(places[i]));
  return {
    ...unitResult,
    files: places,
    // Some answers are the list of their recordings.
    answer: typeof answer === 'string' ? files.reduce(rename, answer) : answer,
  };
}

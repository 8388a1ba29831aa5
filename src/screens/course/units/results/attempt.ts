import { filePart } from '#/common/utils/files';
import { rest } from '#/common/utils/waiting';
import { within } from '#/common/utils/within';
import { willPass } from '#/services/apiClient/answers';
import { CommonFileApi } from '#/services/homework/CommonFileApi';
import { parse } from '#/services/homework/UnitResultBuilder';
import { JUDGING_PATIENCE, UPLOAD_PATIENCE } from '#/services/recording/exerciseOf';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import type { RecognitionResult, SpeechReference } from '#/services/speech/types';

/** What came of speaking once more. The recording on the device is there unless there is none at all. */
export type Attempt = { file?: string } & (
  | { result: RecognitionResult; remotePath: string }
  | { result: { error: unknown } }
);

const upload = (file: string) =>
  new Promise<string>((resolve, reject) =>
    CommonFileApi.uploadFile(filePart(file), ({ virtualPath }) => resolve(virtualPath), reject),
  );

const RETRY_DELAY = 3000;

/** A service that stumbles may be up again a moment later. Nothing leads away from the page meanwhile. */
function patiently<Answer>(limit: number, ask: () => Promise<Answer>): Promise<Answer> {
  const answer = ask().catch(async (error) => {
    if (!willPass(error)) throw error;
    await rest(RETRY_DELAY);
    return ask();
  });
  return within(limit, answer);
}

/** Has a recording wait that the school can't take just now, and gives the place that it will have there. */
export type SendLater = (file: string) => Promise<string>;

type Sending = {
  /** The school has it already. */
  remotePath?: string;
  sendLater?: SendLater;
};

/** Has a recording judged and sent. Only with both it counts. */
export async function evaluate(
  recording: string | Promise<string>,
  reference: SpeechReference,
  { remotePath, sendLater }: Sending,
): Promise<Attempt> {
  let file: string | undefined;
  try {
    const path = await recording;
    file = path;
    const judging = patiently(JUDGING_PATIENCE, () => SpeechRecognizeService.recognizeFile(path, reference));
    const send = () =>
      patiently(UPLOAD_PATIENCE, () => upload(path)).catch(async (error) => {
        if (!sendLater || !willPass(error)) throw error;
        // What nobody could judge isn't needed, nor is silence.
        const { rawResult } = await judging;
        return rawResult === '' ? '' : sendLater(path);
      });
    const [result, place] = await Promise.all([judging, remotePath || send()]);
    return { file, result, remotePath: place };
  } catch (error) {
    return { file, result: { error } };
  }
}

/** Why a recording couldn't be evaluated. Some services write a record into their message. */
export function reasonOf(error: unknown): string | undefined {
  const { message, code } = (error ?? {}) as { message?: string; code?: unknown };
  if (!message) return undefined;
  const told = parse(message) as { desc?: string; code?: unknown } | null | undefined;
  const reason = told?.desc ? [told.desc, told.code] : [message, code];
  return `(${reason.filter((part) => part !== undefined).join(', ')})`;
}

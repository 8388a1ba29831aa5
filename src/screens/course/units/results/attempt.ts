import { CommonFileApi } from '#/services/homework/CommonFileApi';
import { parse } from '#/services/homework/UnitResultBuilder';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import type { RecognitionResult, SpeechReference } from '#/services/speech/types';

/** What came of speaking once more. The recording on the device is there unless there is none at all. */
export type Attempt = { file?: string } & (
  | { result: RecognitionResult; remotePath: string }
  | { result: { error: unknown } }
);

const upload = (file: string) =>
  new Promise<string>((resolve, reject) =>
    CommonFileApi.uploadFile(
      { uri: `file://${file}`, type: 'multipart/form-data', name: file },
      ({ virtualPath }) => resolve(virtualPath),
      reject,
    ),
  );

/** Has a recording judged and, unless the school has it already, sent. Only with both it counts. */
export async function evaluate(
  recording: string | Promise<string>,
  reference: SpeechReference,
  remotePath?: string,
): Promise<Attempt> {
  let file: string | undefined;
  try {
    file = await recording;
    const [result, place] = await Promise.all([
      SpeechRecognizeService.recognizeFile(file, reference),
      remotePath || upload(file),
    ]);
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
  return told?.desc ? `(${told.desc}, ${told.code})` : `(${message}, ${code})`;
}

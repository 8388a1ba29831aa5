import { Logger } from '#/common/Logger';
import { filePart } from '#/common/utils/files';
import type { RecognitionResult, SpeechReference } from '#/services/speech/types';
import { SpeechRecognizeService } from '../speech/SpeechRecognizeService';
import { RoomFileUploader } from './RoomFileUploader';
import { RoomService } from './RoomService';
import type { PKAnswer } from './types';

/** A sentence of a battle, as the room server knows it, and the room in which it is fought. */
export type SentencePlace = { roomid: number; pkid: number; dialogIndex: number; sentenceIndex: number };

/** What doesn't work, or brings nothing, is tried once more. */
async function understand(path: string, reference: SpeechReference): Promise<RecognitionResult> {
  const listen = () => SpeechRecognizeService.recognizeFile(path, reference);
  try {
    const heard = await listen();
    if (heard.nodeArray?.length) return heard;
  } catch (error) {
    Logger.log(error);
  }
  return listen();
}

/**
 * Sends a recorded sentence, and what was understood of it, each as soon as it is there. By then the battle may be over,
 * or the room left.
 */
export function handInSentence(
  { roomid, ...place }: SentencePlace,
  path: string,
  reference: SpeechReference,
) {
  const report = (result: PKAnswer) =>
    RoomService.updatePKResult({ ...place, result }, ({ error, message }) => {
      if (error) Logger.log(`The sentence isn't taken: ${message}`);
    });
  RoomFileUploader.uploadFiles(
    [filePart(path)],
    roomid,
    ({ virtualPath: [audioUrl = ''] }) => report({ audioUrl }),
    (error) => {
      Logger.log(error);
      report({ audioUrl: '' });
    },
  );
  understand(path, reference).then(
    (answer) => report({ answer }),
    (error) => report({ answer: { error } }),
  );
}

import { AppConfig } from '#/common/AppConfig';
import type { Callbacks } from '#/common/callbacks';
import { filePart } from '#/common/utils/files';
import { within } from '#/common/utils/within';
import { willPass } from '../apiClient/answers';
import { HomeworkOfflineProcessor as Processor } from '../homework/HomeworkOfflineProcessor';
import { OfflineStorageHelper } from '../homework/store/OfflineStorageHelper';
import type { RecognitionResult } from '../speech/types';
import type { LinePlace } from './lines';
import type { Exercise } from './runWorkers';

/** The exercise that is spoken, and whose homework it belongs to. */
export type SpokenUnit<Data = unknown> = {
  unitType: string;
  data: Data;
  /** Without an owner nothing waits for a network. */
  ownerId?: string;
  ownerType?: number;
  unitId?: string;
  /** When it was shown. */
  startOn?: number;
};

/** A network may be there and carry nothing. Whoever can be reached has mostly answered by then. */
export const UPLOAD_PATIENCE = 20_000;
/** Some speech services listen as long as the student has spoken. */
export const JUDGING_PATIENCE = 60_000;

type Speaking = Pick<Exercise, 'upload'> & {
  recognize(file: string, place: LinePlace, isWanted: () => boolean): Promise<RecognitionResult>;
};

/** Asks now, or puts the work aside. */
type Ask<Answer> = (isPutAside: boolean, ...ends: Callbacks<Answer>) => void;

/**
 * Has work put aside, once, that doesn't get through or isn't answered in time; what comes of it after all isn't heard.
 * What the service refuses stays refused. The first that takes too long takes along all that waits with it, and what
 * comes later doesn't wait: nobody is to sit through the same silence for each line.
 */
function createPatience() {
  const waiting = new Set<() => void>();
  let isOver = false;
  const end = () => {
    isOver = true;
    for (const putAside of waiting) putAside();
  };
  return async <Answer>(limit: number, isOwed: () => boolean, ask: Ask<Answer>) => {
    let isPutAside = isOver;
    let putAside = () => {};
    const answer = new Promise<Answer>((resolve, reject) => {
      putAside = () => {
        if (isPutAside || !isOwed()) return;
        isPutAside = true;
        ask(true, resolve, reject);
      };
      ask(isPutAside, resolve, (error) => {
        if (willPass(error)) putAside();
        // Nobody hears of it when the work has been put aside.
        reject(error);
      });
    });
    waiting.add(putAside);
    const timer = setTimeout(end, limit);
    return answer.finally(() => {
      clearTimeout(timer);
      waiting.delete(putAside);
    });
  };
}

/**
 * A review isn't stored: what is put aside would reach nobody. The school doesn't listen to it either, so it goes on
 * without a recording that doesn't get through.
 */
function reviewOf(unit: SpokenUnit): Speaking {
  const { upload, recognize } = exerciseOf({ ...unit, ownerId: undefined });
  return {
    upload: (...given) =>
      within(UPLOAD_PATIENCE, upload(...given)).catch((error) => {
        if (!willPass(error)) throw error;
        return { virtualPath: '' };
      }),
    recognize: (...given) => within(JUDGING_PATIENCE, recognize(...given)),
  };
}

/** Sends recordings and has them judged. While nobody answers as he should, both are queued with the homework. */
export function exerciseOf(unit: SpokenUnit): Speaking {
  const { unitType, data, ownerId = '', ownerType = 0, unitId = '' } = unit;
  if (ownerId && !OfflineStorageHelper.userHomeworkExists(ownerId)) return reviewOf(unit);
  const owner = [ownerId, ownerType, unitId] as const;
  const patiently = createPatience();
  const isOwed = (isWanted: () => boolean) => () => !!ownerId && AppConfig.ENABLE_OFFLINE && isWanted();
  return {
    upload: (path, isWanted) =>
      patiently<{ virtualPath: string }>(UPLOAD_PATIENCE, isOwed(isWanted), (isPutAside, ...ends) => {
        const upload = isPutAside ? Processor.uploadFile : Processor.uploadFileImmediately;
        upload(...owner, filePart(path), ...ends);
      }),
    recognize(file, { dialogIndex, sentenceIndex }, isWanted) {
      Processor.dropEvaluations(ownerId, unitId, { dialogIndex, sentenceIndex });
      const sentence = [dialogIndex, sentenceIndex, unitType, file, data] as const;
      const ask: Ask<RecognitionResult> = (isPutAside, ...ends) => {
        const recognize = isPutAside ? Processor.recognizeFile : Processor.recognizeFileImmediately;
        recognize(...owner, ...sentence, ...ends);
      };
      return patiently(JUDGING_PATIENCE, isOwed(isWanted), ask);
    },
  };
}

import { LOCAL_FILE_STORAGE } from '#/common/Constants';
import { hostState } from '#/common/hostState';
import { Logger } from '#/common/Logger';
import { createTurns } from '#/common/utils/turns';
import { within } from '#/common/utils/within';
import { files } from '#/platform/files';
import { pinyin } from '#/platform/pinyin';
import { recorder } from '#/platform/recorder';
import { t } from '#/translations';
import { getReady, type SpeechOptions } from './getReady';
import { handleCommonRecognitionResult } from './recognitionResult';
import { SpeechFailure } from './SpeechFailure';
import { i18nKey } from './speechEnums';
import { findService, type ServiceWish, type SpeechService } from './speechServices';
import { speechTokens } from './speechTokens';
import type { RecognitionResult, SpeechReference } from './types';
import { lostLine } from './vendors/exchange';

export type Recording = { file: Promise<string>; stop: () => void };

/** Some browsers ask for the microphone each time. */
const OPENING_LIMIT = 30_000;
const CLOSING_LIMIT = 5_000;
/** The screen comes first. */
const WAKING_DELAY = 300;
/** The slowest service listens as long as the student has spoken, on phones a quarter longer: timers go by frames there. */
const JUDGING_LIMIT = 90_000;
/** The same after a silence, beyond what the latest judgement took. Else twenty words would take twenty minutes. */
const SHORT_PATIENCE = 10_000;

/** A path below the app's documents. */
const generateTempWavFile = () => `${LOCAL_FILE_STORAGE.TEMP_PATH}recorded/audio-${Date.now()}.wav`;

/** The first judgement has to read a dictionary. That is done before the student speaks: nothing is to stutter then. */
const wakeDictionary = () =>
  void pinyin.ready().then(() => handleCommonRecognitionResult('我', '我'), Logger.log);

/** What the latest screen that speaks wants. */
let wish: ServiceWish = {};
const volume = hostState(0);

const recordInTurn = createTurns();
/** What students are waiting for, recordings included. */
const awaited = new Set<Promise<unknown>>();

function isAwaited<Result>(work: Promise<Result>): Promise<Result> {
  awaited.add(work);
  return work.finally(() => awaited.delete(work));
}

/** Each service judges what students say one after the other, and holds up no other service. */
const turns = new Map<SpeechService, ReturnType<typeof createTurns>>();
/** Services that were silent, and have judged nothing since. */
const silent = new Set<SpeechService>();
/** How long the latest judgement took that a student waited for. On a slow line each takes its time. */
let latestTime = 0;

async function judge(service: SpeechService, path: string, reference: SpeechReference, patience?: number) {
  const token = service.token ? await speechTokens.getGoodToken(service.token) : {};
  const result = await service.judge(path, reference, token, patience);
  silent.delete(service);
  return result;
}

/** In the background timers stand still, and go off at once afterwards: only a second one tells of a silence. */
const listen = (limit: number, judging: Promise<RecognitionResult>) =>
  within(limit / 2, judging).catch(() => within(limit / 2, judging));

function judgeInTurn(service: SpeechService, path: string, reference: SpeechReference) {
  const inTurn = turns.get(service) ?? createTurns();
  turns.set(service, inTurn);
  return inTurn(async () => {
    if (turns.get(service) !== inTurn) throw lostLine();
    const isSilent = silent.has(service);
    const limit = isSilent ? Math.min(latestTime + SHORT_PATIENCE, JUDGING_LIMIT) : JUDGING_LIMIT;
    const begin = Date.now();
    try {
      const result = await listen(limit, judge(service, path, reference));
      latestTime = Date.now() - begin;
      return result;
    } catch (error) {
      if ((error as SpeechFailure).problem === 'TIMEOUT_ERROR') {
        silent.add(service);
        // One answer may be lost. After a second silence all go on who wait for their turn.
        if (isSilent) turns.delete(service);
      }
      throw error;
    }
  });
}

/**
 * The one owner of the microphone and of the services that judge what was said. Recordings wait for each other, and so
 * do judgements for students by the same service. Each brings its own reference, so that nobody's sentence is compared
 * with another's.
 */
export const SpeechRecognizeService = {
  /** Gets everything ready for a screen on which a student speaks. Gives the operation that ends it. */
  initWithoutKey(options: SpeechOptions): () => void {
    wish = options;
    const waking = setTimeout(wakeDictionary, WAKING_DELAY);
    const end = getReady(options);
    return () => {
      clearTimeout(waking);
      end();
    };
  },

  /**
   * Records until `stop` is called; `onOpen` tells that the microphone is open. `file` gives the path of the recording
   * once it is complete.
   */
  record(onOpen = () => {}): Recording {
    let stop = () => {};
    const stopped = new Promise<void>((resolve) => {
      stop = resolve;
    });
    const file = files.documentsPath + generateTempWavFile();
    const record = async () => {
      volume.set(0);
      const opening = recorder.record(file, (level) => level > 0 && volume.set(level));
      // Before it is open nothing is recorded: who has stopped by then has little to wait for.
      const givenUp = stopped.then(() => within(CLOSING_LIMIT, opening));
      const close = await Promise.race([within(OPENING_LIMIT, opening), givenUp]).catch((error) => {
        // Should it open after all, nobody listens any longer.
        opening.then((close) => close()).catch(() => {});
        Logger.log(error);
        throw new SpeechFailure(t(`${i18nKey}:NeedPermissionContent`));
      });
      onOpen();
      await stopped;
      await within(CLOSING_LIMIT, close());
      return file;
    };
    return { file: isAwaited(recordInTurn(record)), stop };
  },

  /** How loud the student speaks, from 0 to 100; a pause keeps the last value. For components. */
  useVolume: volume.use,

  /** Judges a recording for a student who is waiting, by the service that the latest screen wanted. */
  recognizeFile(path: string, reference: SpeechReference): Promise<RecognitionResult> {
    return isAwaited(judgeInTurn(findService(wish), path, reference));
  },

  /**
   * Judges a recording that has waited for a network. Students who are speaking go first. With `patience` it may take so
   * many times as long as usual.
   */
  async recognizeWhenFree(
    path: string,
    reference: SpeechReference,
    patience = 1,
  ): Promise<RecognitionResult> {
    while (awaited.size > 0) {
      await Promise.allSettled(awaited);
      // Who has just spoken asks a moment later.
      await new Promise((done) => setTimeout(done));
    }
    return listen(patience * JUDGING_LIMIT, judge(findService({}), path, reference, patience));
  },
};

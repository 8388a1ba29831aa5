import { LOCAL_FILE_STORAGE } from '#/common/Constants';
import { hostState } from '#/common/hostState';
import { Logger } from '#/common/Logger';
import { createTurns } from '#/common/utils/turns';
import { within } from '#/common/utils/within';
import { files } from '#/platform/files';
import { pinyin } from '#/platform/pinyin';
import { recorder } from '#/platform/recorder';
import { t } from '#/translations';
import { isTimeout } from '../homework/queue/failures';
import { getReady, type SpeechOptions } from './getReady';
import { handleCommonRecognitionResult } from './recognitionResult';
import { SpeechFailure } from './SpeechFailure';
import { i18nKey } from './speechEnums';
import { findService, type ServiceWish, type SpeechService } from './speechServices';
import { speechTokens } from './speechTokens';
import type { RecognitionResult, SpeechReference } from './types';

export type Recording = { file: Promise<string>; stop: () => void };

/** Some browsers ask for the microphone each time. */
const OPENING_LIMIT = 30_000;
const CLOSING_LIMIT = 5_000;
/** The screen comes first. */
const WAKING_DELAY = 300;
/** The slowest service listens as long as the student has spoken. */
const JUDGING_LIMIT = 120_000;
/** After that the next recording has its turn all the same: an answer may be lost. */
const LONGEST_TURN = 30_000;
/** Students go on without a service that has judged nothing for so long. */
const PATIENCE = 60_000;
/** The same afterwards, until it judges something. Else twenty words would take twenty minutes. */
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

/** Each service judges one recording after the other, and holds up no other service. */
const createState = () => ({ inTurn: createTurns(), judgedAt: 0, isSilent: false });
const states = new Map<SpeechService, ReturnType<typeof createState>>();

function stateOf(service: SpeechService) {
  const state = states.get(service) ?? createState();
  states.set(service, state);
  return state;
}

async function judge(service: SpeechService, path: string, reference: SpeechReference, patience = 1) {
  const token = service.token ? await speechTokens.getGoodToken(service.token) : {};
  const result = await within(patience * JUDGING_LIMIT, service.judge(path, reference, token, patience));
  Object.assign(stateOf(service), { judgedAt: Date.now(), isSilent: false });
  return result;
}

/** The answer may come after the turn. What nobody wants any more when its turn comes isn't sent. */
function judgeInTurn(
  service: SpeechService,
  path: string,
  reference: SpeechReference,
  isWanted = () => true,
): Promise<RecognitionResult> {
  return new Promise((resolve, reject) => {
    void stateOf(service).inTurn(async () => {
      if (!isWanted()) return;
      const judging = judge(service, path, reference);
      judging.then(resolve, reject);
      await within(LONGEST_TURN, judging).catch(() => {});
    });
  });
}

/** A student waits as long as the service judges anything: on a slow line each recording takes its time. */
async function judgeForStudent(service: SpeechService, path: string, reference: SpeechReference) {
  const state = stateOf(service);
  let isOver = false;
  const end = () => {
    isOver = true;
  };
  const judging = judgeInTurn(service, path, reference, () => !isOver);
  judging.then(end, end);
  for (let since = Date.now(); ; since = state.judgedAt) {
    const patience = state.isSilent ? SHORT_PATIENCE : PATIENCE;
    try {
      return await within(since + patience - Date.now(), judging);
    } catch (error) {
      const hasJudged = state.judgedAt > since;
      if (hasJudged && !isOver) continue;
      if (!hasJudged && isTimeout(error)) state.isSilent = true;
      end();
      throw error;
    }
  }
}

/**
 * The one owner of the microphone and of the services that judge what was said. Recordings wait for each other, and so
 * do judgements by the same service, unless one is known to take long. Each brings its own reference, so that nobody's
 * sentence is compared with another's.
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
    return isAwaited(judgeForStudent(findService(wish), path, reference));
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
    const service = findService({});
    // Who speaks meanwhile doesn't wait for what is known to take long.
    return patience > 1 ? judge(service, path, reference, patience) : judgeInTurn(service, path, reference);
  },
};

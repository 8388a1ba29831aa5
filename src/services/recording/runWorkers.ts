import beepRobot from '#/audio/homework/beep-robot.wav';
import beepUser from '#/audio/homework/beep-user.wav';
import { buildFilePathInUnits } from '#/common/utils/files';
import { rest } from '#/common/utils/waiting';
import { keepAwake } from '#/platform/keepAwake';
import type { Player, Players } from '#/platform/player/types';
import { isTimeout } from '../homework/queue/failures';
import type { Recording } from '../speech/SpeechRecognizeService';
import { type Line, readingOf } from './lines';
import type { Workers } from './performRun';
import type { Take } from './run';
import { UploadQueue } from './UploadQueue';

export type Devices = {
  openSound: Players['openSound'];
  /** Records until it is stopped. `onOpen` tells that the microphone is open. */
  record(onOpen: () => void): Recording;
};

/**
 * What the exercise does with a recording. Both always come to an end; what has to wait for a network counts as done.
 * A recording is wanted until the run is left.
 */
export type Exercise = {
  upload(file: string, isWanted: () => boolean): Promise<{ virtualPath: string }>;
  recognize(file: string, line: Line, isWanted: () => boolean): Promise<NonNullable<Take['result']>>;
  /** Gives what takes the question back. */
  askToSendAgain(onSendAgain: () => void): () => void;
};

const SIGNALS = { hearing: beepRobot, speaking: beepUser };
/** A slow network may take its time. */
const LOAD_LIMIT = 30_000;
/** What belongs to no homework can't be put aside: until then, the trouble may be over. */
const RETRY_DELAY = 3000;

/** How each activity of a run is done. */
export function createWorkers({ openSound, record }: Devices, exercise: Exercise): Workers {
  const uploads = new UploadQueue();
  const readings = new Map<number, Player>();
  return {
    open({ at, line }, tell) {
      const loaded = (length: number | null) => {
        clearTimeout(limit);
        tell({ type: 'loaded', at, length });
      };
      const limit = setTimeout(loaded, LOAD_LIMIT, null);
      let isLoaded = false;
      const player = openSound(buildFilePathInUnits(readingOf(line)), {
        onLoad(duration) {
          isLoaded = true;
          loaded(duration * 1000);
        },
        // What breaks off in the middle is over in its time all the same.
        onError: () => !isLoaded && loaded(null),
      });
      readings.set(at, player);
      return () => {
        clearTimeout(limit);
        readings.delete(at);
        player.close();
      };
    },
    play({ at, rate }) {
      const player = readings.get(at);
      player?.seek(0);
      player?.setRate(rate);
      player?.play();
      return () => player?.pause();
    },
    signal({ before }, tell) {
      const over = () => tell({ type: 'over' });
      const player = openSound(SIGNALS[before], { onEnd: over, onSilenced: over, onError: over });
      player.play();
      return () => player.close();
    },
    wait({ time }, tell) {
      const timer = setTimeout(() => tell({ type: 'over' }), time);
      return () => clearTimeout(timer);
    },
    light: keepAwake,
    record({ at, take }, tell) {
      const recording = record(() => tell({ type: 'opened', at, take }));
      recording.file.then(
        (file) => tell({ type: 'recorded', at, take, file }),
        (error) => tell({ type: 'notRecorded', at, take, error }),
      );
      return recording.stop;
    },
    send({ at, take, file }, tell) {
      let isWanted = true;
      const sent = (remotePath: string | null) => tell({ type: 'sent', at, take, remotePath });
      void uploads.add(async () => {
        if (!isWanted) return;
        await exercise
          .upload(file, () => isWanted)
          .then(
            ({ virtualPath }) => sent(virtualPath),
            () => sent(null),
          );
      });
      return () => {
        isWanted = false;
      };
    },
    judge({ at, take, line, file }, tell) {
      let isWanted = true;
      const judged = (result: NonNullable<Take['result']>) => tell({ type: 'judged', at, take, result });
      const recognize = () => exercise.recognize(file, line, () => isWanted);
      const recognizeAgain = async (error: unknown) => {
        // One silence is long enough.
        if (isTimeout(error)) throw error;
        await rest(RETRY_DELAY);
        if (!isWanted) throw error;
        return recognize();
      };
      recognize()
        .catch(recognizeAgain)
        .then(judged, (error) => judged({ error }));
      return () => {
        isWanted = false;
      };
    },
    ask: (_, tell) => exercise.askToSendAgain(() => tell({ type: 'sendAgain' })),
  };
}

import beepUser from '#/audio/homework/beep-user.wav';
import { LOCAL_FILE_STORAGE } from '#/common/Constants';
import { Logger } from '#/common/Logger';
import {
  GetPlainTextFromSentence,
  GetPlainTextFromSentenceForSpeechUse,
} from '#/common/sentence/sentenceTexts';
import { files } from '#/platform/files';
import { openSound } from '#/platform/player';
import type { Player } from '#/platform/player/types';
import type { RtcEngine } from '#/platform/rtc/types';
import { SpeechRecognizeService } from '#/services/speech/SpeechRecognizeService';
import { handInSentence } from './handInSentence';
import type { RoomMedia } from './RoomMedia';
import { RoomService } from './RoomService';
import type { PKStep } from './types';

/** Who comes in so late in a sentence of his own doesn't speak it any more. */
const SHORTEST = 2000;
/** Last words are often late. */
const LAST_WORD = 1000;

/** Which of the two players one is; nobody who only watches. */
export function ownRole(): number | undefined {
  const { pkstate, userid } = RoomService;
  const role = [pkstate.user1, pkstate.user2].findIndex(({ uid }) => uid === userid);
  return role < 0 ? undefined : role;
}

/** The sentence that a step is about. */
const sentenceOf = ({ dialogIndex = 0, sentenceIndex = 0 }: PKStep) =>
  RoomService.pkstate.subject?.data.singleUnits[0]?.dialogs[dialogIndex]?.sentences[sentenceIndex];

/** A player's own part in a battle: a beep, the recording, and the word that it is over. Others are silent meanwhile. */
export class PKSpeaker {
  private step: PKStep = {};
  private beep?: Player;
  private timer?: ReturnType<typeof setTimeout>;
  /** The recording under way, until its file is complete. */
  private recording?: { end: () => Promise<void> };
  private stops: (() => void)[];

  constructor(private media: Pick<RoomMedia, 'engine' | 'room'>) {
    const { events, pkstep } = RoomService;
    this.stops = [
      SpeechRecognizeService.initWithoutKey({}),
      events.on('onPKStep', this.takeStep),
      // It has no times: the server itself says when the sentence is over.
      events.on('onPKState', () => clearTimeout(this.timer)),
    ];
    if (pkstep.prepare || pkstep.duration) this.takeStep(pkstep);
  }

  release() {
    for (const stop of this.stops) stop();
    this.endStep();
    this.mute(false);
  }

  private endStep() {
    clearTimeout(this.timer);
    this.beep?.close();
    void this.recording?.end();
  }

  private mute(isMuted: boolean) {
    this.media.room?.channel.muteAllRemoteAudio(isMuted).catch(Logger.log);
  }

  private takeStep = (step: PKStep) => {
    this.endStep();
    this.step = step;
    const isMine = step.stepRole === ownRole();
    this.mute(isMine);
    if (!isMine) return;
    if (step.prepare) {
      const onEnd = () => this.passOn(step);
      this.beep = openSound(beepUser, { onEnd, onSilenced: onEnd, onError: onEnd });
      this.beep.play();
    } else this.speak(step);
  };

  /** The next step begins once the recording is closed: it may be one's own, too. */
  private async passOn({ step = 0 }: PKStep) {
    await this.recording?.end();
    RoomService.nextPKStep({ step }, ({ error, message }) => {
      if (error) Logger.log(`The battle doesn't go on: ${message}`);
    });
  }

  private speak(step: PKStep) {
    const { duration = 0, elapsed = 0 } = step;
    const { engine } = this.media;
    const marked = sentenceOf(step)?.chars.join('');
    const { length } = GetPlainTextFromSentence(marked);
    const rest = duration - elapsed;
    if (duration > 0 && length > 0)
      this.timer = setTimeout(() => this.passOn(step), rest + duration / length + LAST_WORD);

    const isLate = elapsed > 0 && rest < SHORTEST;
    if (marked !== undefined && engine && !isLate && !this.recording) this.record(engine, step);
    else {
      Logger.log(`Sentence ${step.step} isn't recorded.`);
      this.mute(false);
    }
  }

  private record(engine: RtcEngine, step: PKStep) {
    const { pkid = 0, dialogIndex = 0, sentenceIndex = 0 } = step;
    const { chars = [], syllables } = sentenceOf(step) ?? {};
    const { roomid } = RoomService;
    const reference = { text: GetPlainTextFromSentenceForSpeechUse(chars.join('')), syllables };
    const folder = `${files.documentsPath}${LOCAL_FILE_STORAGE.TEMP_PATH}plazzo/${roomid}`;
    const path = `${folder}/record${Date.now()}.wav`;
    const begun = files.makeFolder(folder).then(() => engine.startAudioRecording(path));
    const close = async () => {
      try {
        await begun;
        await engine.stopAudioRecording();
        handInSentence({ roomid, pkid, dialogIndex, sentenceIndex }, path, reference);
      } catch (error) {
        Logger.log(error);
      }
      this.recording = undefined;
      if (this.step === step) this.mute(false);
    };
    let closed: Promise<void> | undefined;
    const end = () => {
      closed ??= close();
      return closed;
    };
    this.recording = { end };
    begun.catch(end);
  }
}

import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import { rtc } from '#/platform/rtc';
import type { RtcEngine, RtcRole } from '#/platform/rtc/types';
import { ROOM_CONSTANTS, ROOM_TYPE } from './constants';
import { MediaChannel } from './MediaChannel';
import { MediaConfig } from './MediaConfig';
import { MediaPermissions } from './MediaPermissions';
import { RoomService } from './RoomService';
import type { VideoSlot } from './types';

const { MIC_AUDIO_CLOSE, MIC_AUDIO_NOPERM, MIC_VIDEO_CLOSE, MIC_VIDEO_NOPERM } = ROOM_CONSTANTS;

/** One for the whole run of the app. It begins with the first room. */
let engine: Promise<RtcEngine> | undefined;

async function createEngine() {
  const created = await rtc.create(AppConfig.AGORA_APP_ID);
  created.onVolume((volumes) => MediaConfig.events.emit('onAudioVolume', volumes));
  return created;
}

/** What is wrong with one's own seat, as the others are told. */
function ownFlags() {
  const { audioEnabled, videoEnabled } = MediaConfig;
  const { microphone, camera } = MediaPermissions;
  return (
    (audioEnabled ? 0 : MIC_AUDIO_CLOSE) |
    (videoEnabled ? 0 : MIC_VIDEO_CLOSE) |
    (microphone ? 0 : MIC_AUDIO_NOPERM) |
    (camera ? 0 : MIC_VIDEO_NOPERM)
  );
}

const CLOSED = MIC_AUDIO_CLOSE | MIC_VIDEO_CLOSE;

/** Which of one's own devices are off. The owner of a room may switch them off, but only oneself switches them on. */
let off = CLOSED;

/** Changes the flags of a seat. What goes wrong stands in the chat. */
export const updateMic = (vindex: number, add_flags: number, del_flags: number) => {
  const isOwn = RoomService.userVideo(RoomService.userid)?.index === vindex;
  const opened = isOwn ? off & del_flags & ~add_flags : 0;
  off &= ~opened;
  RoomService.updateMic({ vindex, add_flags, del_flags }, ({ error, message = '' }) => {
    if (!error) return;
    off |= opened;
    Logger.log(`The seat stays as it was: ${message}`);
    RoomService.events.emit('error', message);
  });
};

/** Sound and picture of one visit to a room: everybody listens, and whoever has a seat is heard and seen. */
export class RoomMedia {
  engine?: RtcEngine;
  room?: MediaChannel;
  private role: RtcRole = 'audience';
  private isTesting = false;
  /** The student himself has closed a test in this room. */
  private hasAgreed = false;
  private isReleased = false;
  private stops: (() => void)[] = [];

  constructor(
    /** Camera and microphone are to be tested, or no longer. */
    private onTest: (isOpen: boolean) => void,
    private translate: (key: 'noMicrophoneCanNotUpMic') => string,
  ) {}

  async start(roomId: number) {
    engine ??= createEngine();
    try {
      this.engine = await engine;
    } catch (error) {
      engine = undefined;
      throw error;
    }
    if (this.isReleased) return;
    this.run((engine) => engine.setClientRole(this.role));
    this.room = new MediaChannel(this.engine, String(roomId));
    const { events } = RoomService;
    this.stops = [
      events.on('agoraToken', (token) => void this.room?.join(token, RoomService.uin)),
      events.on('startVideo', this.takeSeatEvent),
      events.on('stopVideo', this.updateClientRole),
      // Afterwards a seat's own signs switch them, and before nobody needs them.
      MediaConfig.events.on('changed', () => {
        if (this.isTesting) this.takeSwitches();
      }),
    ];
  }

  /** On every way out camera and microphone are off at once, even while the channel is still being joined. */
  release() {
    this.isReleased = true;
    for (const stop of this.stops) stop();
    this.closeDevices();
    void this.room?.release();
  }

  /** The test has been closed, one way or the other: from now on the others see and hear. */
  handleMediaTestDone = () => {
    this.hasAgreed = true;
    this.endTest(ownFlags());
  };

  /** A battle doesn't wait for the test. One has to be heard in it, but is seen only once one has agreed to it. */
  handleBattleBegun() {
    this.endTest(ownFlags() | (this.hasAgreed ? 0 : MIC_VIDEO_CLOSE));
  }

  private endTest(flags: number) {
    this.setTesting(false);
    this.switchAudio(!(flags & MIC_AUDIO_CLOSE));
    this.switchVideo(!(flags & MIC_VIDEO_CLOSE));
    this.publish();
    const seat = RoomService.userVideo(RoomService.userid);
    const all = MIC_AUDIO_CLOSE | MIC_VIDEO_CLOSE | MIC_AUDIO_NOPERM | MIC_VIDEO_NOPERM;
    if (seat) updateMic(seat.index, flags, all);
  }

  private closeDevices() {
    this.switchAudio(false);
    this.switchVideo(false);
    this.run((engine) => engine.stopPreview());
  }

  private run(step: (engine: RtcEngine) => Promise<void>) {
    if (this.engine) step(this.engine).catch(Logger.log);
  }

  /** A device that isn't allowed stays off: switching it on would ask for it again. */
  private switchAudio(isOn: boolean) {
    this.run((engine) => engine.enableLocalAudio(isOn && MediaPermissions.microphone));
  }

  private switchVideo(isOn: boolean) {
    this.run((engine) => engine.enableLocalVideo(isOn && MediaPermissions.camera));
  }

  private takeSwitches = () => {
    this.switchAudio(MediaConfig.audioEnabled);
    this.switchVideo(MediaConfig.videoEnabled);
  };

  private setTesting(isTesting: boolean) {
    if (this.isTesting === isTesting) return;
    this.isTesting = isTesting;
    this.onTest(isTesting);
  }

  private publish() {
    void this.room?.set(this.role, this.role === 'broadcaster' && !this.isTesting);
  }

  private takeSeatEvent = ({ userid, index, update, add_flags = 0, del_flags = 0 }: VideoSlot) => {
    if (update && userid === RoomService.userid) {
      const foreign = off & del_flags & ~add_flags;
      off |= add_flags & CLOSED;
      // The others are told that it stays off.
      if (foreign) updateMic(index, foreign, 0);
      const changed = (add_flags | del_flags) & ~foreign;
      if (changed & MIC_AUDIO_CLOSE) this.switchAudio(!(add_flags & MIC_AUDIO_CLOSE));
      if (changed & MIC_VIDEO_CLOSE) this.switchVideo(!(add_flags & MIC_VIDEO_CLOSE));
    }
    void this.updateClientRole();
  };

  private updateClientRole = async () => {
    const isSeated = RoomService.userVideo(RoomService.userid) !== null;
    const role = isSeated ? 'broadcaster' : 'audience';
    if (role === this.role) return;
    this.role = role;
    if (!isSeated) this.setTesting(false);
    else if (RoomService.info.roomType === ROOM_TYPE.pk) {
      // In a battle one has to be heard.
      if (await MediaPermissions.checkPermission(this.translate)) MediaConfig.setAudioEnabled(true);
      if (this.isReleased || this.role !== 'broadcaster') return;
    }
    this.run((engine) => engine.setClientRole(role));
    if (isSeated) {
      off = CLOSED;
      this.setTesting(true);
      this.takeSwitches();
      this.run((engine) => engine.startPreview());
    } else this.closeDevices();
    this.publish();
  };
}

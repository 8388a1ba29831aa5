import { PermissionsAndroid, Platform } from 'react-native';
import {
  AudioFileRecordingType,
  AudioRecordingQualityType,
  ChannelProfileType,
  ClientRoleType,
  ConnectionStateType,
  createAgoraRtcEngine,
  type IRtcEngineEx,
  type RtcConnection,
  RtcSurfaceView,
  VideoSourceType,
} from 'react-native-agora';

import { hostState } from '#/common/hostState';
import { Logger } from '#/common/Logger';
import { setInCall } from '#/platform/player/playAloud';
import { system } from '#/platform/system';
import { whileAsking } from '#/platform/updates/holds';
import type { Rtc, RtcChannel, RtcEngine, RtcRole, RtcVolume } from './types';

const VOLUME_PAUSE = 100;
const VOLUME_SMOOTHING = 3;

const ROLES = {
  audience: ClientRoleType.ClientRoleAudience,
  broadcaster: ClientRoleType.ClientRoleBroadcaster,
};

/** The engine's calls throw nothing: below zero is a failure. */
const check = (answer: number) => {
  if (answer < 0) throw new Error(`The media engine answers ${answer}.`);
};

class Channel implements RtcChannel {
  /** As whom one is there. */
  connection?: RtcConnection;
  private role: RtcRole = 'audience';
  private isPublished = false;

  constructor(
    private engine: IRtcEngineEx,
    readonly name: string,
  ) {}

  private get options() {
    return {
      clientRoleType: ROLES[this.role],
      publishMicrophoneTrack: this.isPublished,
      publishCameraTrack: this.isPublished,
    };
  }

  async update() {
    const { connection } = this;
    if (connection) check(this.engine.updateChannelMediaOptionsEx(this.options, connection));
  }

  setClientRole(role: RtcRole) {
    this.role = role;
    return this.update();
  }

  publish() {
    this.isPublished = true;
    return this.update();
  }

  unpublish() {
    this.isPublished = false;
    return this.update();
  }

  async join(token: string, localUid: number) {
    const connection = { channelId: this.name, localUid };
    await new Promise<void>((done, fail) => {
      const end = (failure?: string) => {
        this.engine.removeListener('onJoinChannelSuccess', joined);
        this.engine.removeListener('onConnectionStateChanged', changed);
        if (!failure) return done();
        // As long as it isn't left, a channel refuses the next attempt.
        this.quit(connection);
        fail(new Error(failure));
      };
      const joined = ({ channelId }: RtcConnection) => {
        if (channelId === this.name) end();
      };
      const changed = ({ channelId }: RtcConnection, state: ConnectionStateType, reason: number) => {
        if (channelId === this.name && state === ConnectionStateType.ConnectionStateFailed)
          end(`The channel can't be joined: ${reason}.`);
      };
      this.engine.addListener('onJoinChannelSuccess', joined);
      this.engine.addListener('onConnectionStateChanged', changed);
      const answer = this.engine.joinChannelEx(token, connection, {
        ...this.options,
        channelProfile: ChannelProfileType.ChannelProfileLiveBroadcasting,
        autoSubscribeAudio: true,
        autoSubscribeVideo: true,
      });
      if (answer < 0) end(`The media engine answers ${answer}.`);
    });
    this.connection = connection;
    channels.set([...channels.get(), this]);
    await setInCall(true);
    this.engine.enableAudioVolumeIndicationEx(VOLUME_PAUSE, VOLUME_SMOOTHING, false, connection);
  }

  /** Until it has ended the same channel can't be joined again. */
  async leave() {
    const { connection } = this;
    if (!connection) return;
    this.connection = undefined;
    channels.set(channels.get().filter((channel) => channel !== this));
    await new Promise<void>((done) => {
      const left = ({ channelId }: RtcConnection) => {
        if (channelId !== this.name) return;
        this.engine.removeListener('onLeaveChannel', left);
        done();
      };
      this.engine.addListener('onLeaveChannel', left);
      if (this.quit(connection) < 0) left(connection);
    });
    await setInCall(channels.get().length > 0);
  }

  /** Unless told otherwise, the engine closes the microphone for all other channels, too. */
  private quit(connection: RtcConnection) {
    return this.engine.leaveChannelEx(connection, { stopMicrophoneRecording: channels.get().length === 0 });
  }

  async muteAllRemoteAudio(isMuted: boolean) {
    const { connection } = this;
    if (connection) check(this.engine.muteAllRemoteAudioStreamsEx(isMuted, connection));
  }
}

/** In which one is. Nobody's picture can be shown before. */
const channels = hostState<readonly Channel[]>([]);

/** Whoever refuses isn't asked again at the next seat. */
let hasAskedForHeadphones = false;

export const rtc = {
  askForHeadphones: async () => {
    // Before Android 12 there is no such permission.
    if (hasAskedForHeadphones || system.os === 'ios' || Number(Platform.Version) < 31) return;
    hasAskedForHeadphones = true;
    const { BLUETOOTH_CONNECT } = PermissionsAndroid.PERMISSIONS;
    await whileAsking(PermissionsAndroid.request(BLUETOOTH_CONNECT)).catch(Logger.log);
  },
  create: async (appId): Promise<RtcEngine> => {
    const engine = createAgoraRtcEngine() as IRtcEngineEx;
    check(engine.initialize({ appId, channelProfile: ChannelProfileType.ChannelProfileLiveBroadcasting }));
    check(engine.enableVideo());
    check(engine.enableAudioVolumeIndication(VOLUME_PAUSE, VOLUME_SMOOTHING, false));
    return {
      setClientRole: async (role) => check(engine.setClientRole(ROLES[role])),
      enableLocalAudio: async (isOn) => check(engine.enableLocalAudio(isOn)),
      enableLocalVideo: async (isOn) => {
        check(engine.enableLocalVideo(isOn));
        // A camera that is on again isn't sent by itself.
        if (isOn) await Promise.all(channels.get().map((channel) => channel.update()));
      },
      startPreview: async () => check(engine.startPreview()),
      stopPreview: async () => check(engine.stopPreview()),
      startAudioRecording: async (path) =>
        check(
          engine.startAudioRecording({
            // The engine knows no addresses.
            filePath: path.replace(/^file:\/\//, ''),
            encode: false,
            sampleRate: 16_000,
            quality: AudioRecordingQualityType.AudioRecordingQualityLow,
            fileRecordingType: AudioFileRecordingType.AudioFileRecordingMic,
          }),
        ),
      stopAudioRecording: async () => check(engine.stopAudioRecording()),
      createChannel: (name) => new Channel(engine, name),
      onVolume: (listener) => {
        const report = (_: RtcConnection, speakers: Partial<RtcVolume>[]) =>
          listener(speakers.map(({ uid = 0, volume = 0 }) => ({ uid, volume })));
        engine.addListener('onAudioVolumeIndication', report);
        return () => engine.removeListener('onAudioVolumeIndication', report);
      },
    };
  },
  LocalView: ({ style }) => (
    <RtcSurfaceView
      style={style}
      canvas={{ uid: 0, sourceType: VideoSourceType.VideoSourceCamera }}
      // The test of the camera lies over the others' pictures.
      zOrderMediaOverlay
    />
  ),
  RemoteView: ({ channel, uin, style }) => {
    const connection = channels.use().find(({ name }) => name === channel)?.connection;
    return (
      connection && (
        <RtcSurfaceView
          style={style}
          canvas={{ uid: uin, sourceType: VideoSourceType.VideoSourceRemote }}
          connection={connection}
        />
      )
    );
  },
} satisfies Rtc;

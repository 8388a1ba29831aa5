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

/** As whom one is in each channel. Nobody's picture can be shown before one has joined. */
const connections = hostState<Record<string, RtcConnection | undefined>>({});

class Channel implements RtcChannel {
  private role: RtcRole = 'audience';
  private isPublished = false;

  constructor(
    private engine: IRtcEngineEx,
    private name: string,
  ) {}

  private get options() {
    return {
      clientRoleType: ROLES[this.role],
      publishMicrophoneTrack: this.isPublished,
      publishCameraTrack: this.isPublished,
    };
  }

  private get connection() {
    return connections.get()[this.name];
  }

  private set connection(connection: RtcConnection | undefined) {
    connections.set({ ...connections.get(), [this.name]: connection });
    setInCall(Object.values(connections.get()).some(Boolean)).catch(Logger.log);
  }

  private async update() {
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
        this.engine.leaveChannelEx(connection);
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
    check(this.engine.enableAudioVolumeIndicationEx(VOLUME_PAUSE, VOLUME_SMOOTHING, false, connection));
  }

  /** Until it has ended the same channel can't be joined again. */
  async leave() {
    const { connection } = this;
    if (!connection) return;
    await new Promise<void>((done) => {
      const left = ({ channelId }: RtcConnection) => {
        if (channelId !== this.name) return;
        this.engine.removeListener('onLeaveChannel', left);
        done();
      };
      this.engine.addListener('onLeaveChannel', left);
      if (this.engine.leaveChannelEx(connection) < 0) left(connection);
    });
    this.connection = undefined;
  }

  async muteAllRemoteAudio(isMuted: boolean) {
    const { connection } = this;
    if (connection) check(this.engine.muteAllRemoteAudioStreamsEx(isMuted, connection));
  }
}

export const rtc = {
  create: async (appId): Promise<RtcEngine> => {
    const engine = createAgoraRtcEngine() as IRtcEngineEx;
    check(engine.initialize({ appId, channelProfile: ChannelProfileType.ChannelProfileLiveBroadcasting }));
    check(engine.enableVideo());
    check(engine.enableAudioVolumeIndication(VOLUME_PAUSE, VOLUME_SMOOTHING, false));
    return {
      setClientRole: async (role) => check(engine.setClientRole(ROLES[role])),
      enableLocalAudio: async (isOn) => check(engine.enableLocalAudio(isOn)),
      enableLocalVideo: async (isOn) => check(engine.enableLocalVideo(isOn)),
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
    const connection = connections.use()[channel];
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

type Connection = { channelId: string; localUid: number };
type Listener = (connection: Connection, ...details: never[]) => void;

export const ClientRoleType = { ClientRoleBroadcaster: 1, ClientRoleAudience: 2 };
export const ChannelProfileType = { ChannelProfileLiveBroadcasting: 1 };
export const ConnectionStateType = { ConnectionStateFailed: 5 };
export const AudioFileRecordingType = { AudioFileRecordingMic: 1 };
export const AudioRecordingQualityType = { AudioRecordingQualityLow: 0 };
export const VideoSourceType = { VideoSourceCamera: 0, VideoSourceRemote: 7 };
export const RtcSurfaceView = () => null;

const OK = 0;
const REFUSED = -17;
const UNKNOWN = -8;

const channels = new Set<string>();
const listeners = new Map<string, Set<Listener>>();
const tell = (event: string, connection: Connection) =>
  setTimeout(() => {
    for (const listener of [...(listeners.get(event) ?? [])]) listener(connection);
  });

const done = () => OK;

/** Its calls answer at once, with a number; what they have led to is told later. */
export const createAgoraRtcEngine = () => ({
  initialize: done,
  enableVideo: done,
  enableAudioVolumeIndication: done,
  enableAudioVolumeIndicationEx: done,
  setClientRole: done,
  startPreview: done,
  stopPreview: done,
  enableLocalAudio: done,
  enableLocalVideo: done,
  startAudioRecording: done,
  stopAudioRecording: done,
  muteAllRemoteAudioStreamsEx: done,
  addListener: (event: string, listener: Listener) =>
    void listeners.set(event, (listeners.get(event) ?? new Set()).add(listener)),
  removeListener: (event: string, listener: Listener) => void listeners.get(event)?.delete(listener),
  joinChannelEx(_: string, connection: Connection) {
    if (channels.has(connection.channelId)) return REFUSED;
    channels.add(connection.channelId);
    tell('onJoinChannelSuccess', connection);
    return OK;
  },
  updateChannelMediaOptionsEx: (_: object, { channelId }: Connection) =>
    channels.has(channelId) ? OK : UNKNOWN,
  leaveChannelEx(connection: Connection) {
    if (!channels.delete(connection.channelId)) return UNKNOWN;
    tell('onLeaveChannel', connection);
    return OK;
  },
});

import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** Who only listens is the audience. */
export type RtcRole = 'audience' | 'broadcaster';

/** From 0 to 255. The `uid` 0 is this device. */
export type RtcVolume = { uid: number; volume: number };

/** People who hear and see each other. */
export type RtcChannel = {
  setClientRole(role: RtcRole): Promise<void>;
  join(token: string, uin: number): Promise<void>;
  publish(): Promise<void>;
  unpublish(): Promise<void>;
  leave(): Promise<void>;
  muteAllRemoteAudio(isMuted: boolean): Promise<void>;
};

/** This device's camera, microphone and ears. */
export type RtcEngine = {
  setClientRole(role: RtcRole): Promise<void>;
  enableLocalAudio(isOn: boolean): Promise<void>;
  enableLocalVideo(isOn: boolean): Promise<void>;
  startPreview(): Promise<void>;
  stopPreview(): Promise<void>;
  /** Records the microphone as `recorder` does. */
  startAudioRecording(path: string): Promise<void>;
  /** The file is complete when this is done. */
  stopAudioRecording(): Promise<void>;
  createChannel(name: string): RtcChannel;
  /** Ten times a second. Gives the operation that ends the listening. */
  onVolume(listener: (volumes: RtcVolume[]) => void): () => void;
};

export type Rtc = {
  /**
   * Android lets a call use wireless headphones only if the user allows it. Otherwise the phone's own microphone and speaker
   * serve. Asks once in a run of the app.
   */
  askForHeadphones(): Promise<void>;
  /** With the vendor's id of the app; in a browser with the address of the server that brings people together. */
  create(appId: string | undefined): Promise<RtcEngine>;
  LocalView: ComponentType<{ channel: string; style?: StyleProp<ViewStyle> }>;
  RemoteView: ComponentType<{ channel: string; uin: number; style?: StyleProp<ViewStyle> }>;
};

import { createElement, useEffect, useRef } from 'react';
import { View } from 'react-native';

import { recorder } from '#/platform/recorder';
import { BrowserChannel, joined, pictureKey, pictures } from './BrowserChannel';
import { type Meter, meterOf } from './loudness';
import { ownDevices, ownPicture } from './ownDevices';
import type { Rtc, RtcEngine } from './types';

const VOLUME_PAUSE = 100;
const preview = {};

/** How loud the own microphone is. */
let own: { track: MediaStreamTrack; meter: Meter } | undefined;
function ownVolume() {
  const track = ownDevices.track('audio');
  if (own?.track !== track) {
    own?.meter.end();
    own = track && { track, meter: meterOf(track) };
  }
  return own?.meter.read() ?? 0;
}

/** Oneself is shown as in a mirror. Until there is a picture, what lies behind it is seen. */
function Picture({ stream, isOwn = false }: { stream?: MediaStream | null; isOwn?: boolean }) {
  const video = useRef<HTMLVideoElement>(null);
  useEffect(() => {
    if (!video.current) return;
    video.current.srcObject = stream ?? null;
    // One that is taken away meanwhile doesn't begin.
    video.current.play().catch(() => {});
  }, [stream]);
  return createElement('video', {
    ref: video,
    playsInline: true,
    muted: true,
    style: { width: '100%', height: '100%', objectFit: 'cover', transform: isOwn ? 'scaleX(-1)' : undefined },
  });
}

let endRecording: (() => Promise<void>) | undefined;

export const rtc = {
  askForHeadphones: async () => {},
  create: async (appId): Promise<RtcEngine> => {
    // A real service names an id that means something on phones only.
    const address = appId?.startsWith('ws') ? appId : undefined;
    return {
      setClientRole: async () => {},
      enableLocalAudio: (isOn) => ownDevices.enable('audio', isOn),
      enableLocalVideo: (isOn) => ownDevices.enable('video', isOn),
      startPreview: () => ownDevices.use(preview),
      stopPreview: () => ownDevices.release(preview),
      startAudioRecording: async (path) => {
        endRecording = await recorder.record(path, () => {});
      },
      stopAudioRecording: async () => {
        const end = endRecording;
        endRecording = undefined;
        await end?.();
      },
      createChannel: (name) => new BrowserChannel(address, name),
      onVolume: (listener) => {
        const timer = setInterval(() => {
          const others = [...joined].flatMap(({ volumes }) => volumes);
          if (joined.size || ownDevices.track('audio'))
            listener([{ uid: 0, volume: ownVolume() }, ...others]);
        }, VOLUME_PAUSE);
        return () => clearInterval(timer);
      },
    };
  },
  LocalView: ({ style }) => {
    const stream = ownPicture.use();
    return <View style={style}>{stream && <Picture stream={stream} isOwn />}</View>;
  },
  RemoteView: ({ channel, uin, style }) => {
    const stream = pictures.use()[pictureKey(channel, uin)];
    return <View style={style}>{stream && <Picture stream={stream} />}</View>;
  },
} satisfies Rtc;

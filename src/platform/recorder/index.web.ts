import { ownDevices } from '#/platform/rtc/ownDevices';
import { recordWith } from './recordWith';
import { SAMPLE_RATE } from './wav';

/** Runs beside the page, where a busy app can't make it miss anything. */
const TAP = `registerProcessor('tap', class extends AudioWorkletProcessor {
  process([[heard]]) {
    if (heard) this.port.postMessage(Int16Array.from(heard, (v) => Math.max(-1, Math.min(1, v)) * 32767));
    return true;
  }
});`;

/** Some browsers connect a microphone only at its own rate. */
function connect(stream: MediaStream) {
  const context = new AudioContext({ sampleRate: SAMPLE_RATE });
  try {
    return context.createMediaStreamSource(stream);
  } catch {
    void context.close();
    return new AudioContext().createMediaStreamSource(stream);
  }
}

/**
 * An iPhone plays as quietly as in a call while it counts the page as one that records, and goes on with that as long as
 * something sounds. So it learns better before the next line of a dialogue begins. In a live room the call goes on: this
 * would end it.
 */
function endCall() {
  const { audioSession } = navigator as { audioSession?: { type: string } };
  if (!audioSession || ownDevices.track('audio')) return;
  audioSession.type = 'playback';
  audioSession.type = 'auto';
}

async function listen(source: MediaStreamAudioSourceNode, onSamples: (samples: Int16Array) => void) {
  const address = URL.createObjectURL(new Blob([TAP], { type: 'text/javascript' }));
  await source.context.audioWorklet.addModule(address);
  URL.revokeObjectURL(address);
  const tap = new AudioWorkletNode(source.context, 'tap', { numberOfOutputs: 0 });
  tap.port.onmessage = ({ data }: MessageEvent<Int16Array>) => onSamples(data);
  source.connect(tap);
}

export const recorder = recordWith(async (onSamples) => {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: { channelCount: 1 } });
  const source = connect(stream);
  const context = source.context as AudioContext;
  const close = async () => {
    for (const track of stream.getTracks()) track.stop();
    endCall();
    void context.close(); // takes a moment that nobody has to wait for
  };
  try {
    await listen(source, (samples) => onSamples(samples, context.sampleRate));
  } catch (error) {
    await close();
    throw error;
  }
  return close;
});

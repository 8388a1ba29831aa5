let shared: AudioContext | undefined;

function getContext() {
  if (shared) return shared;
  const context = new AudioContext();
  // Before the first touch a page may neither sound nor listen.
  if (context.state === 'suspended')
    addEventListener('pointerup', () => void context.resume(), { once: true });
  shared = context;
  return context;
}

/** Measures how loud a track is at the moment it is asked, from 0 to 255. What a browser's connection says itself stays 0. */
export function meterOf(track: MediaStreamTrack) {
  const context = getContext();
  const analyser = context.createAnalyser();
  const source = context.createMediaStreamSource(new MediaStream([track]));
  source.connect(analyser);
  const samples = new Float32Array(analyser.fftSize);
  return {
    read: () => {
      analyser.getFloatTimeDomainData(samples);
      const loudest = samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
      // Ears hear half of it where a tenth is.
      return Math.min(255, Math.round(255 * Math.sqrt(loudest)));
    },
    end: () => source.disconnect(),
  };
}

export type Meter = ReturnType<typeof meterOf>;

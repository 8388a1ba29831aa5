import { held, later, refuse, SharedObject } from './native';

/** A call holds the phone's sound and its microphone. */
export const call = { isOn: false };

/** A phone's player has a browser's below it: so a test lets both be heard in one way, see `hearSounds`. */
abstract class Media extends SharedObject {
  private readonly ending = new AbortController();
  protected isLoaded = false;
  private isOn = false;

  constructor(
    protected readonly media: HTMLMediaElement,
    url: string,
  ) {
    super();
    this.on('loadedmetadata', () => {
      this.isLoaded = true;
    });
    this.on('playing', () => {
      this.isOn = true;
    });
    for (const event of ['pause', 'ended', 'error'])
      this.on(event, () => {
        this.isOn = false;
      });
    media.src = url;
  }

  protected on(event: string, listener: () => void) {
    this.media.addEventListener(event, listener, this.ending);
  }

  get playing() {
    return this.isOn && this.isLoaded;
  }
  play() {
    this.isOn = true;
    void this.media.play();
  }
  pause() {
    this.isOn = false;
    this.media.pause();
  }
  get muted() {
    return this.media.muted;
  }
  set muted(isMuted) {
    this.media.muted = isMuted;
  }
  get volume() {
    return this.media.volume;
  }
  set volume(volume) {
    this.media.volume = volume;
  }

  override end() {
    this.ending.abort();
    this.media.pause();
  }
}

class AudioPlayer extends Media {
  /** Where an iPhone still stands while it jumps. */
  private before?: number;

  constructor({ uri }: { uri: string }) {
    super(new Audio(), uri);
    for (const event of ['loadedmetadata', 'timeupdate', 'playing', 'pause'])
      this.on(event, () => this.report());
    this.on('ended', () => this.report({ didJustFinish: true }));
    this.on('error', () => this.report({ error: 'Source error' }));
  }

  private report(changes: object = {}) {
    const { playing, isBuffering, media } = this;
    const duration = this.isLoaded ? media.duration : 0;
    const status = { playing, isBuffering, duration, currentTime: this.before ?? media.currentTime };
    this.tell('playbackStatusUpdate', { ...status, didJustFinish: false, error: null, ...changes });
  }

  get isBuffering() {
    return !this.isLoaded;
  }
  override play() {
    if (process.env.PHONE === 'ios' && call.isOn) throw new Error('OSStatus error 561017449');
    super.play();
  }
  async seekTo(seconds: number) {
    if (process.env.PHONE === 'ios') this.before = this.media.currentTime;
    this.media.currentTime = seconds;
    await later();
    this.before = undefined;
    if (!this.isReleased) this.report();
  }
  setPlaybackRate(rate: number) {
    this.media.playbackRate = rate;
  }
  replace() {}
  remove() {}
}

export class VideoPlayer extends Media {
  timeUpdateEventInterval = 0;

  constructor(url: string) {
    super(document.createElement('video'), url);
    this.on('loadedmetadata', () => this.tell('statusChange', { status: 'readyToPlay' }));
    this.on('error', () => this.tell('statusChange', { status: 'error' }));
    for (const event of ['playing', 'pause'])
      this.on(event, () => this.tell('playingChange', { isPlaying: this.playing }));
    this.on('timeupdate', () => this.tell('timeUpdate', { currentTime: this.currentTime }));
    this.on('ended', () => this.tell('playToEnd'));
  }

  get status() {
    return this.isLoaded ? 'readyToPlay' : 'loading';
  }
  get duration() {
    return this.media.duration;
  }
  get currentTime() {
    return this.media.currentTime;
  }
  set currentTime(position) {
    this.media.currentTime = position;
  }
  get playbackRate() {
    return this.media.playbackRate;
  }
  set playbackRate(rate) {
    this.media.playbackRate = rate;
  }
}

/** The microphone, which hears one tone all the time. Android gives silence to an app behind another one. */
class AudioStream extends SharedObject {
  private pulse?: ReturnType<typeof setInterval>;

  constructor(private readonly options: { sampleRate: number }) {
    super();
  }

  async start() {
    await later();
    if (call.isOn) throw new Error('The microphone is likely held by another app or by the system');
    const { sampleRate } = this.options;
    this.pulse = setInterval(() => {
      const isSilenced = process.env.PHONE === 'android' && document.visibilityState === 'hidden';
      const data = new Int16Array(sampleRate / 10).fill(isSilenced ? 0 : 3000).buffer;
      this.tell('audioStreamBuffer', { data, sampleRate });
    }, 100);
  }
  /** An iPhone gives up all sound with it. */
  stop() {
    this.end();
    if (process.env.PHONE === 'ios') for (const object of held) if (object instanceof Media) object.pause();
  }
  override end() {
    clearInterval(this.pulse);
  }
}

const granted = async () => ({ granted: true });

export const ExpoAudio = {
  AudioPlayer,
  AudioStream,
  AudioRecorder: class extends SharedObject {
    prepareToRecordAsync() {
      refuse('The app records with streams.');
    }
  },
  setAudioModeAsync: later,
  getRecordingPermissionsAsync: granted,
  requestRecordingPermissionsAsync: granted,
};

import { type AudioStatus, createAudioPlayer } from 'expo-audio';
import { createVideoPlayer, type VideoPlayer, VideoView } from 'expo-video';

import { Logger } from '#/common/Logger';
import { atTheFront } from './atTheFront';
import { playAloud } from './playAloud';
import type { Player, Players } from './types';
import { untilClosed } from './untilClosed';

/** How often a player tells its position, in seconds. */
const STEP = 0.25;

let isSet = false;
/** Once, before the first recording: else a phone in silent mode would stay silent. */
function soundInSilentMode() {
  if (isSet) return;
  isSet = true;
  playAloud().catch(Logger.log);
}

const films = new WeakMap<Player, VideoPlayer>();

const players = {
  openSound(source, events = {}) {
    soundInSilentMode();
    const sound = createAudioPlayer(source, {
      updateInterval: STEP * 1000,
      // iOS would else take the sound from a call, and the microphone from a recording, once this one has ended.
      keepAudioSessionActive: true,
    });
    const running = atTheFront({
      run: (isRunning) => (isRunning ? sound.play() : sound.pause()),
      isResting: () => !sound.playing && !sound.isBuffering,
      onSilenced: events.onSilenced,
    });
    let jumps = 0;
    const seek = async (position: number) => {
      jumps += 1;
      await sound.seekTo(position).catch(Logger.log);
      jumps -= 1;
    };
    let isLoaded = false;
    const hear = ({ error, duration, didJustFinish, currentTime, playing }: AudioStatus) => {
      if (error) return events.onError?.();
      // The first "loaded" may come without a length.
      if (!isLoaded && duration > 0) {
        isLoaded = true;
        events.onLoad?.(duration);
      }
      if (didJustFinish) {
        running.pause();
        seek(0);
        events.onEnd?.();
        return;
      }
      running.notice(playing);
      // Until a jump has landed, an iPhone tells where it was.
      if (playing && jumps === 0) events.onProgress?.(currentTime);
    };
    const subscription = sound.addListener('playbackStatusUpdate', hear);
    return untilClosed({
      play: running.play,
      pause: running.pause,
      seek,
      setRate: (rate) => sound.setPlaybackRate(rate, 'high'),
      setMuted(isMuted) {
        sound.muted = isMuted;
      },
      setVolume(volume) {
        sound.volume = volume;
      },
      close() {
        subscription.remove();
        running.pause();
        running.stopListening();
        sound.remove();
        sound.release();
      },
    });
  },

  openFilm(url, events = {}) {
    const film = createVideoPlayer(url);
    const running = atTheFront({
      run: (isRunning) => (isRunning ? film.play() : film.pause()),
      isResting: () => !film.playing && film.status === 'readyToPlay',
      onSilenced: events.onSilenced,
    });
    let isLoaded = false;
    const subscriptions = [
      film.addListener('statusChange', ({ status }) => {
        if (status === 'error') events.onError?.();
        // It is ready again after each wait for the network.
        if (status !== 'readyToPlay' || isLoaded) return;
        isLoaded = true;
        // Not before: each update asks for a date, and an iPhone's app stands still until a film that is loading gives it.
        film.timeUpdateEventInterval = STEP;
        events.onLoad?.(film.duration);
      }),
      film.addListener('playingChange', ({ isPlaying }) => running.notice(isPlaying)),
      film.addListener('timeUpdate', ({ currentTime }) => film.playing && events.onProgress?.(currentTime)),
      film.addListener('playToEnd', () => {
        running.pause();
        film.currentTime = 0;
        events.onEnd?.();
      }),
    ];
    const player = untilClosed({
      play: running.play,
      pause: running.pause,
      seek(position) {
        film.currentTime = position;
      },
      setRate(rate) {
        film.playbackRate = rate;
      },
      setMuted(isMuted) {
        film.muted = isMuted;
      },
      setVolume(volume) {
        film.volume = volume;
      },
      close() {
        for (const subscription of subscriptions) subscription.remove();
        running.pause();
        running.stopListening();
        film.release();
      },
    });
    films.set(player, film);
    return player;
  },

  FilmView: ({ film, style }) => (
    <VideoView player={films.get(film)} nativeControls={false} contentFit="contain" style={style} />
  ),
} satisfies Players;

export const { openSound, openFilm, FilmView } = players;

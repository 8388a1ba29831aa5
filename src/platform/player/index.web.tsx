import { Asset } from 'expo-asset';
import { useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';

import { atTheFront } from './atTheFront';
import type { Player, PlayerEvents, Players } from './types';
import { untilClosed } from './untilClosed';

const pictures = new WeakMap<Player, HTMLMediaElement>();

/**
 * Safari lets a sound begin by itself only in a player that was made shortly after a touch. So each touch sees to it that
 * some are at hand, and those that were closed serve again.
 */
const spares: HTMLMediaElement[] = [];
const ENOUGH = 3;
addEventListener(
  'click',
  ({ isTrusted }) => {
    if (!isTrusted) return;
    while (spares.length < ENOUGH) spares.push(new Audio());
    // One that was made at another time may do so from now on, too.
    for (const media of spares) media.load();
  },
  true,
);

function open(media: HTMLMediaElement, url: string, events: PlayerEvents = {}): Player {
  const closing = new AbortController();
  const on = (name: keyof HTMLMediaElementEventMap, listener: () => void) =>
    media.addEventListener(name, listener, closing);
  const running = atTheFront({
    run(isRunning) {
      if (!isRunning) return media.pause();
      // Refused when it is paused at once, or when there is nothing to play, which the event tells, too.
      media.play().catch(({ name }: Error) => name === 'NotAllowedError' && events.onError?.());
    },
    isResting: () => media.paused,
    onSilenced: events.onSilenced,
  });
  on('playing', () => running.notice(true));
  on('pause', () => running.notice(false));
  on('loadedmetadata', () => events.onLoad?.(media.duration));
  on('timeupdate', () => running.isWanted() && events.onProgress?.(media.currentTime));
  on('ended', () => {
    running.pause();
    media.currentTime = 0;
    events.onEnd?.();
  });
  on('error', () => events.onError?.());
  media.src = url;

  const player = untilClosed({
    play: running.play,
    pause: running.pause,
    seek(position) {
      media.currentTime = position;
    },
    setRate(rate) {
      media.playbackRate = rate;
    },
    setMuted(isMuted) {
      media.muted = isMuted;
    },
    setVolume(volume) {
      media.volume = volume;
    },
    close() {
      running.pause();
      running.stopListening();
      closing.abort();
      // Else the browser goes on loading it.
      media.removeAttribute('src');
      media.load();
      if (!(media instanceof HTMLAudioElement)) return;
      // A place that was looked for before the sound had come would be kept for the next one.
      Object.assign(media, { currentTime: 0, muted: false, volume: 1 });
      spares.push(media);
    },
  });
  pictures.set(player, media);
  return player;
}

const players = {
  openSound: (source, events = {}) =>
    open(
      spares.pop() ?? new Audio(),
      typeof source === 'number' ? Asset.fromModule(source).uri : source,
      events,
    ),
  openFilm(url, events) {
    const video = document.createElement('video');
    video.playsInline = true;
    Object.assign(video.style, { width: '100%', height: '100%', objectFit: 'contain' });
    return open(video, url, events);
  },
  FilmView({ film, style }) {
    const box = useRef<View>(null);
    useLayoutEffect(() => {
      const picture = pictures.get(film);
      if (picture) (box.current as unknown as HTMLElement).replaceChildren(picture);
    }, [film]);
    return <View ref={box} style={style} />;
  },
} satisfies Players;

export const { openSound, openFilm, FilmView } = players;

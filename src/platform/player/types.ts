import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** What an open recording or film tells. Times are in seconds. */
export type PlayerEvents = {
  /** It can be played, and its length is known. */
  onLoad?: (duration: number) => void;
  /** Some four times a second while it plays. */
  onProgress?: (position: number) => void;
  /** It has come to its end, and rests at its start again. */
  onEnd?: () => void;
  /**
   * The phone has paused it, for a call or, on iPhones only, because the headphones were pulled out. It doesn't go on by
   * itself.
   */
  onSilenced?: () => void;
  /** Nothing is there, or nothing that can be played. */
  onError?: () => void;
};

/**
 * A recording or film that is open. It sounds in silent mode, too, and rests while the app isn't at the front.
 * Any number can play at a time: what the app lets sound goes through `components/media/`.
 */
export type Player = {
  play(): void;
  pause(): void;
  seek(position: number): void;
  /** From 0.5 to 2; the pitch stays. */
  setRate(rate: number): void;
  setMuted(isMuted: boolean): void;
  /** From 0 to 1. */
  setVolume(volume: number): void;
  /** For good: nothing sounds and nothing is told any more. */
  close(): void;
};

/** A sound that is part of the app, as importing its file gives it. */
export type OwnSound = number;

export type Players = {
  openSound(source: string | OwnSound, events?: PlayerEvents): Player;
  openFilm(url: string, events?: PlayerEvents): Player;
  /** The picture of an open film, as large as fits into its box. */
  FilmView: ComponentType<{ film: Player; style?: StyleProp<ViewStyle> }>;
};

/** Plays one sound at a time. */
export type Player = {
  /** Ends the sound that plays. Calls back once: with true at its end, with false when there is nothing to hear. */
  play(url: string, onDone: (hasEnded: boolean) => void): void;
  /** Nobody is called back any more. */
  stop(): void;
};

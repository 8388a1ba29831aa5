import { act } from '@testing-library/react';
import { vi } from 'vitest';

const nameOf = ({ src }: HTMLMediaElement) => decodeURI(src).replace(/.*\//, '');

/** Makes a test hear recordings and films. They load, go on and end when it says so. */
export function hearSounds() {
  /** All that were opened; the one that a test means is the last that plays, or else the last. */
  const open: HTMLMediaElement[] = [];
  const playing = new Set<HTMLMediaElement>();
  const started: string[] = [];
  const media = HTMLMediaElement.prototype;
  vi.spyOn(media, 'src', 'set').mockImplementation(function (this: HTMLMediaElement, url) {
    this.setAttribute('src', url);
    Reflect.deleteProperty(this, 'error');
    open.push(this);
  });
  vi.spyOn(media, 'play').mockImplementation(async function (this: HTMLMediaElement) {
    // What has failed stays silent, as in a browser.
    if (playing.has(this) || this.error) return;
    playing.add(this);
    started.push(nameOf(this));
  });
  vi.spyOn(media, 'pause').mockImplementation(function (this: HTMLMediaElement) {
    playing.delete(this);
  });
  const tell = (event: string, changes: Partial<Record<'duration' | 'currentTime' | 'error', number>> = {}) =>
    act(() => {
      const meant = [...playing].at(-1) ?? open.at(-1);
      if (!meant) throw new Error('Nothing was opened.');
      for (const [key, value] of Object.entries(changes))
        Object.defineProperty(meant, key, { value, writable: true, configurable: true });
      meant.dispatchEvent(new Event(event));
    });
  return {
    /** The names of those that began to play, one after the other. */
    started,
    /** The names of those that play now. */
    get playing() {
      return [...playing].map(nameOf);
    },
    /** Where the last one that was opened stands, in seconds. */
    get position() {
      return open.at(-1)?.currentTime;
    },
    load: (duration = 2) => tell('loadedmetadata', { duration }),
    goOn: (position: number) => tell('timeupdate', { currentTime: position }),
    end: () => tell('ended'),
    /** The phone itself pauses it, or lets it go on. */
    interrupt() {
      tell('playing');
      tell('pause');
    },
    resume: () => tell('playing'),
    fail: () => tell('error', { error: 4 }),
  };
}

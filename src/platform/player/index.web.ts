import type { Player } from './types';

let current: HTMLAudioElement | undefined;

export const player = {
  play(url, onDone) {
    player.stop();
    const audio = new Audio(url);
    current = audio;
    const finish = (hasEnded: boolean) => {
      if (current !== audio) return;
      current = undefined;
      onDone(hasEnded);
    };
    audio.onended = () => finish(true);
    audio.onerror = () => finish(false);
    audio.play().catch(() => finish(false));
  },
  stop() {
    current?.pause();
    current = undefined;
  },
} satisfies Player;

import type { BackKey } from './types';

const listeners: (() => boolean)[] = [];

const handle = (event: KeyboardEvent) => {
  if (event.key === 'Escape') listeners.toReversed().some((listener) => listener());
};

export const backKey = {
  onPress: (listener) => {
    if (listeners.length === 0) window.addEventListener('keyup', handle);
    listeners.push(listener);
    return () => {
      const place = listeners.lastIndexOf(listener);
      if (place >= 0) listeners.splice(place, 1);
      if (listeners.length === 0) window.removeEventListener('keyup', handle);
    };
  },
} satisfies BackKey;

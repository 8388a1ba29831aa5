import { useEffect, useRef, useState } from 'react';

import { readAlong } from '#/common/sentence/readAlong';
import type { WordData } from '#/common/sentence/types';

const NOTHING: WordData[] = [];

/**
 * How many characters of these words have been read, while a voice reads them in `duration` milliseconds. Other words or
 * another `duration` begin anew.
 */
export function useReadAlong(words = NOTHING, duration = 0, onEnd?: () => void) {
  const [count, setCount] = useState(0);
  const latest = useRef(onEnd);
  latest.current = onEnd;
  useEffect(() => {
    const characters = words.reduce((sum, { chars }) => sum + chars.length, 0);
    return readAlong(characters, duration, setCount, () => latest.current?.());
  }, [words, duration]);
  return count;
}

/** How many of all characters that have been read belong to each word. */
export function shareOut(read: number, words: WordData[]): number[] {
  let left = read;
  return words.map(({ chars }) => {
    const own = Math.min(left, chars.length);
    left -= own;
    return own;
  });
}

/** The shortest time between two looks at the clock. */
const TICK = 300;

/** How long the last character stays the last one. */
const REST = 300;

/** Rounded up: a look that comes a moment too early would cost a whole tick. */
const tickOf = (pace: number) => Math.max(TICK, Math.ceil(pace));

/** How long it takes from the first character to the end. */
export function readAlongTime(characters: number, duration: number): number {
  if (characters <= 0 || duration <= 0) return duration;
  const pace = duration / characters;
  const tick = tickOf(pace);
  return Math.ceil((duration - pace) / tick) * tick + REST;
}

/**
 * Tells how many characters of a sentence have been read, while a voice reads all of them in `duration` milliseconds.
 * The clock decides, not the number of calls: after a pause it goes on where the voice is. Returns what ends it.
 */
export function readAlong(
  characters: number,
  duration: number,
  onRead: (count: number) => void,
  onEnd: () => void,
): () => void {
  if (characters <= 0 || duration <= 0) {
    onRead(0);
    return () => {};
  }
  const pace = duration / characters;
  const start = Date.now();
  let end: ReturnType<typeof setTimeout> | undefined;
  const look = () => {
    const count = Math.min(Math.floor((Date.now() - start) / pace) + 1, characters);
    onRead(count);
    if (count < characters) return;
    clearInterval(ticks);
    end = setTimeout(onEnd, REST);
  };
  const ticks = setInterval(look, tickOf(pace));
  look();
  return () => {
    clearInterval(ticks);
    clearTimeout(end);
  };
}

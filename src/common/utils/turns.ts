/** Gives a function that runs each piece of work after the one before, also when that one has failed. */
export function createTurns() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(work: () => Promise<Result>): Promise<Result> => {
    const turn = last.then(work);
    last = turn.catch(() => {});
    return turn;
  };
}

const keeping = new Set<Promise<unknown>>();

/** Notes work whose outcome the device has to keep, so that somebody can wait for it: see `allKept`. */
export function keep<Result>(work: Promise<Result>): Promise<Result> {
  keeping.add(work);
  const end = () => void keeping.delete(work);
  work.then(end, end);
  return work;
}

export function createKeepingTurns() {
  const inTurn = createTurns();
  return <Result>(work: () => Promise<Result>): Promise<Result> => keep(inTurn(work));
}

/** Completes when the device keeps all that it was given so far. */
export async function allKept() {
  while (keeping.size > 0) await Promise.allSettled(keeping);
}

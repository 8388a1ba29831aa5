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

/** The same for work on what the device keeps, which somebody may have to wait for: see `allKept`. */
export function createKeepingTurns() {
  const inTurn = createTurns();
  return <Result>(work: () => Promise<Result>): Promise<Result> => {
    const turn = inTurn(work);
    keeping.add(turn);
    const end = () => void keeping.delete(turn);
    turn.then(end, end);
    return turn;
  };
}

/** Completes when the device keeps all that it was given so far. */
export async function allKept() {
  while (keeping.size > 0) await Promise.allSettled(keeping);
}

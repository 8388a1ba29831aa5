/** Fails when the work takes too long, so that nobody waits for ever behind it. */
export function within<Result>(limit: number, work: Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error('No answer came in time.')), limit);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

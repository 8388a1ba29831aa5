import { Logger } from '#/common/Logger';

/** Between two tries of what has to succeed some time. */
export const TICK = 5000;

export const rest = (milliseconds: number) =>
  new Promise<void>((done) => {
    setTimeout(done, milliseconds);
  });

/** Lets go first what is to be drawn and answered just now, but not for long: an app may be closed at any moment. */
export const untilIdle = () =>
  new Promise<void>((done) => {
    // Not every browser has it.
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => done(), { timeout: 100 });
    else done();
  });

/** Does work again and again until it succeeds. */
export async function insist<Result>(work: () => Promise<Result>): Promise<Result> {
  for (;;)
    try {
      return await work();
    } catch (error) {
      Logger.log(error);
      await rest(TICK);
    }
}

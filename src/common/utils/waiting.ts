import { Logger } from '#/common/Logger';

/** Between two tries of what has to succeed some time. */
export const TICK = 5000;

export const rest = (milliseconds: number) =>
  new Promise<void>((done) => {
    setTimeout(done, milliseconds);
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

import { t } from '#/translations';

const tooLate = () =>
  Object.assign(new Error(t('shared.errors:TIMEOUT_ERROR')), { problem: 'TIMEOUT_ERROR' });

/** Fails when the work takes too long, so that nobody waits for ever behind it. */
export function within<Result>(limit: number, work: Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(tooLate()), limit);
    work.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}

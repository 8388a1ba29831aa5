import { oneTab } from '#/platform/oneTab';
import { openDatabase } from '../openDatabase';
import { withReadAhead } from './readAhead';
import { withSubstitute } from './substitute';

const begin = openDatabase('app', 'texts');

const run = async <T>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => IDBRequest<T>) => {
  await oneTab.turn();
  const transaction = await begin(mode);
  const request = work(transaction.objectStore('texts'));
  return new Promise<T>((resolve, reject) => {
    transaction.oncomplete = () => resolve(request.result);
    // A full disk shows here, after the request itself has succeeded.
    transaction.onabort = () => reject(transaction.error);
  });
};

export const keyValueStore = withReadAhead(
  withSubstitute({
    getItem: async (key) => (await run<string | undefined>('readonly', (texts) => texts.get(key))) ?? null,
    setItem: async (key, text) => {
      await run('readwrite', (texts) => texts.put(text, key));
    },
    removeItem: (key) => run('readwrite', (texts) => texts.delete(key)),
  }),
);

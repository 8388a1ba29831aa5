import { oneTab } from '#/platform/oneTab';
import { withReadAhead } from './readAhead';

const database = new Promise<IDBDatabase>((resolve, reject) => {
  const request = indexedDB.open('app', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('texts');
  request.onsuccess = () => resolve(request.result);
  request.onerror = () => reject(request.error);
});

const run = async <T>(mode: IDBTransactionMode, work: (store: IDBObjectStore) => IDBRequest<T>) => {
  await oneTab.turn();
  const transaction = (await database).transaction('texts', mode);
  const request = work(transaction.objectStore('texts'));
  return new Promise<T>((resolve, reject) => {
    transaction.oncomplete = () => resolve(request.result);
    // A full disk shows here, after the request itself has succeeded.
    transaction.onabort = () => reject(transaction.error);
  });
};

export const keyValueStore = withReadAhead({
  getItem: async (key) => (await run<string | undefined>('readonly', (texts) => texts.get(key))) ?? null,
  setItem: async (key, text) => {
    await run('readwrite', (texts) => texts.put(text, key));
  },
  removeItem: (key) => run('readwrite', (texts) => texts.delete(key)),
});

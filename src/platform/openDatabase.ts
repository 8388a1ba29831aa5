import { Logger } from '#/common/Logger';
import { oneTab } from '#/platform/oneTab';

/** A browser that is still closing opens nothing. */
const CLOSING = 1000;
/** A younger page doesn't start anew: it might do so for ever. */
const MINUTE = 60_000;

/** Only where the page can be had: what isn't sent yet lives in this one. */
async function startAnew() {
  if (Date.now() - performance.timeOrigin < MINUTE) return;
  // Asked as the browser asks: a server may answer all else with "not found".
  const { ok } = await fetch(location.href, { cache: 'no-store', headers: { accept: 'text/html' } });
  if (ok) location.reload();
}

/**
 * Gives what begins a transaction with a store of the browser's. Browsers may close a database behind a page that rests,
 * and iPhones do: then it is opened anew, which `onReopened` hears. Older iPhones do that for a new page only.
 */
export function openDatabase(
  name: string,
  store: string,
  parameters?: IDBObjectStoreParameters,
  onReopened = () => {},
) {
  const open = () =>
    new Promise<IDBDatabase>((resolve, reject) => {
      const request = indexedDB.open(name, 1);
      request.onupgradeneeded = () => request.result.createObjectStore(store, parameters);
      request.onsuccess = () => {
        request.result.onclose = () => setTimeout(revive, CLOSING);
        resolve(request.result);
      };
      request.onerror = () => reject(request.error);
    });
  let database = open();

  const begin = async (mode?: IDBTransactionMode) => {
    const tried = database;
    try {
      return (await tried).transaction(store, mode);
    } catch {
      // Of all who were refused, the first opens it for the others, too.
      if (database === tried) {
        database = open();
        database.then(onReopened, () => {});
      }
      const opened = await database;
      // A tab that wakes up may learn only now that another one has gone on without it.
      await oneTab.turn();
      return opened.transaction(store, mode);
    }
  };

  const revive = async () => {
    // A tab that another one has taken over from leaves the work there.
    await oneTab.turn();
    await begin().catch(startAnew).catch(Logger.log);
  };

  return begin;
}

import { Logger } from '#/common/Logger';
import { oneTab } from '#/platform/oneTab';
import { inPlainWords } from '../fullDevice';
import { openDatabase } from '../openDatabase';
import { checkStart, refused, unreached } from './downloadFailures';
import type { Files } from './types';
import { watchMoves } from './watchMoves';

type Row = { path: string; blob: Blob | null };
/** What a database holds that can't keep Blobs. */
type Bytes = { path: string; bytes: ArrayBuffer; type: string };

/**
 * Every path with its Blob, or null for a folder, so that `exists` and `fileUrl` answer at once. A Blob is only a
 * handle: the bytes stay in the browser's database. Right after the start only the paths are known, each with null.
 */
const index = new Map<string, Blob | null>();
/** The addresses handed out so far. */
const urls = new Map<string, string>();

/** Safari may play nothing whose type it isn't told, and packages tell none. */
const TYPES: Record<string, string> = {
  aac: 'audio/aac',
  gif: 'image/gif',
  jpg: 'image/jpeg',
  m4a: 'audio/mp4',
  mov: 'video/quicktime',
  mp3: 'audio/mpeg',
  mp4: 'video/mp4',
  png: 'image/png',
  wav: 'audio/wav',
};
const withType = (path: string, blob: Blob) =>
  blob.type ? blob : new Blob([blob], { type: TYPES[path.replace(/.*\./, '').toLowerCase()] });

const tidy = (path: string) => path.replace(/\/+/g, '/').replace(/(.)\/$/, '$1');
const parentOf = (path: string) => path.slice(0, path.lastIndexOf('/'));
const isWithin = (path: string, folder: string) => path === folder || path.startsWith(`${folder}/`);

const answer = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

const begin = openDatabase('files', 'files', { keyPath: 'path' }, () => {
  // On iPhones the handles, and with them their addresses, can have died with the database.
  opened = undefined;
  open().catch(Logger.log);
});
const stored = async () => (await begin()).objectStore('files');

/** When nobody has asked for a file by then, the handles are read all the same. The first screen stands long before. */
const HANDLES_DELAY = 2000;

/** Thousands of handles take a browser far longer than their paths, and the first screen needs none. */
let listed: Promise<void> | undefined;
const listPaths = () => {
  listed ??= (async () => {
    await oneTab.turn();
    for (const path of await answer((await stored()).getAllKeys())) index.set(String(path), null);
    setTimeout(open, HANDLES_DELAY);
  })().catch((error) => {
    // The next one who asks for a file tries again.
    listed = undefined;
    opened = undefined;
    throw error;
  });
  return listed;
};

let opened: Promise<void> | undefined;
const open = () => {
  opened ??= (async () => {
    await listPaths();
    const rows: (Row | Bytes)[] = await answer((await stored()).getAll());
    index.clear();
    // What is drawn or sounds just now goes on with the address that it has.
    urls.clear();
    for (const row of rows)
      index.set(row.path, 'bytes' in row ? new Blob([row.bytes], { type: row.type }) : row.blob);
  })();
  return opened;
};

let asked: Promise<boolean> | undefined;
/** In a private window Safari doesn't. Tried with every file, its database would soon answer no more. */
const keepsBlobs = () => {
  asked ??= (async () => {
    try {
      const trial = await begin('readwrite');
      await answer(trial.objectStore('files').put({ path: '', blob: new Blob() }));
      trial.abort();
      return true;
    } catch {
      return false;
    }
  })();
  return asked;
};

const toBytes = async ({ path, blob }: Row): Promise<Row | Bytes> =>
  blob ? { path, bytes: await blob.arrayBuffer(), type: blob.type } : { path, blob };

/** Removes and puts rows, all or none of them; the index follows when that is done. */
async function change(removed: string[], put: Row[]) {
  await oneTab.turn();
  await open();
  const kept = (await keepsBlobs()) ? put : await Promise.all(put.map(toBytes));
  const transaction = await begin('readwrite');
  const store = transaction.objectStore('files');
  for (const path of removed) store.delete(path);
  for (const row of kept) store.put(row);
  await new Promise<void>((resolve, reject) => {
    transaction.oncomplete = () => resolve();
    transaction.onabort = () => reject(inPlainWords(transaction.error));
  });
  for (const path of [...removed, ...put.map((row) => row.path)]) {
    URL.revokeObjectURL(urls.get(path) ?? '');
    urls.delete(path);
    index.delete(path);
  }
  for (const { path, blob } of put) index.set(path, blob);
}

/** The folders on the way to a path that aren't there yet. */
function missingFolders(path: string): Row[] {
  const parent = parentOf(path);
  return parent === '' || index.has(parent) ? [] : [...missingFolders(parent), { path: parent, blob: null }];
}

async function write(path: string, content: BlobPart[], type?: string) {
  await open();
  const file = tidy(path);
  if (index.get(file) === null) throw new Error(`This is a folder: ${file}`);
  await change([], [...missingFolders(file), { path: file, blob: new Blob(content, { type }) }]);
}

async function read(path: string): Promise<Blob> {
  await open();
  const blob = index.get(tidy(path));
  if (!blob) throw new Error(`No such file: ${path}`);
  return blob;
}

export const files = {
  ready: async () => {
    await listPaths();
  },
  documentsPath: '/documents',
  exists: (path) => index.has(tidy(path)),
  fileUrl: (path) => {
    const file = tidy(path);
    const blob = index.get(file);
    if (!blob) return '';
    const url = urls.get(file) ?? URL.createObjectURL(withType(file, blob));
    urls.set(file, url);
    return url;
  },
  readText: async (path) => (await read(path)).text(),
  writeText: (path, text) => write(path, [text]),
  readBytes: async (path) => new Uint8Array(await (await read(path)).arrayBuffer()),
  writeBytes: (path, bytes) => write(path, [bytes as Uint8Array<ArrayBuffer>]),
  writeBase64: (path, base64) =>
    write(path, [Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0))]),
  list: async (path) => {
    await open();
    const folder = tidy(path);
    return [...index]
      .filter(([entry]) => parentOf(entry) === folder)
      .map(([entry, blob]) => ({
        name: entry.slice(folder.length + 1),
        path: entry,
        isFolder: blob === null,
      }));
  },
  makeFolder: async (path) => {
    await open();
    // A folder is what is missing on the way to something in it.
    await change([], missingFolders(`${tidy(path)}/.`));
  },
  remove: async (path) => {
    await open();
    await change(
      [...index.keys()].filter((entry) => isWithin(entry, tidy(path))),
      [],
    );
  },
  move: async (from, to) => {
    await open();
    const [source, target] = [tidy(from), tidy(to)];
    const moved = [...index].filter(([entry]) => isWithin(entry, source));
    if (moved.length === 0) throw new Error(`No such file: ${source}`);
    if (isWithin(target, source)) throw new Error(`${source} can't move into itself`);
    await change(
      [...index.keys()].filter((entry) => isWithin(entry, source) || isWithin(entry, target)),
      [
        ...missingFolders(target),
        ...moved.map(([entry, blob]) => ({ path: target + entry.slice(source.length), blob })),
      ],
    );
  },
  download: async (url, path, { headers, onProgress } = {}) => {
    const fail = (error: unknown) => {
      throw unreached(String(error));
    };
    const standstill = new AbortController();
    const moves = watchMoves(() => standstill.abort());
    try {
      const response = await fetch(url, { headers, signal: standstill.signal }).catch(fail);
      if (!response.ok) throw refused(response.status);
      const total = Number(response.headers.get('content-length'));
      const parts: Uint8Array<ArrayBuffer>[] = [];
      let written = 0;
      const reader = response.body?.getReader();
      const read = () => reader?.read().catch(fail);
      for (let next = await read(); next && !next.done; next = await read()) {
        parts.push(next.value);
        written += next.value.length;
        moves.hasMoved();
        onProgress?.({ written, total });
      }
      checkStart(parts[0]?.[0]);
      await write(path, parts, response.headers.get('content-type') ?? undefined);
    } finally {
      moves.stop();
    }
  },
} satisfies Files;

import { Directory, File, Paths } from 'expo-file-system';

import { messageOf } from '#/common/utils/errors';
import { inPlainWords, isFull } from '../fullDevice';
import { checkStart, refused, unreached } from './downloadFailures';
import type { Files } from './types';
import { watchMoves } from './watchMoves';

/** How long an iPhone may still be busy with a download whose file is there. */
const SETTLING_TIME = 10_000;

const pathOf = (uri: string) => decodeURIComponent(uri.replace(/^file:\/\//, '')).replace(/(.)\/$/, '$1');
const documentsPath = pathOf(Paths.document.uri);

/** An update of the app moves its folder on iOS: paths that were stored before name the old one. */
const current = (path: string) =>
  path.replace(/^.*\/Containers\/Data\/Application\/[^/]+\/Documents(?=\/|$)/, documentsPath);

const fileUrl = (path: string) =>
  `file://${current(path).replace(/\/$/, '').split('/').map(encodeURIComponent).join('/')}`;
const fileAt = (path: string) => new File(fileUrl(path));
const folderAt = (path: string) => new Directory(fileUrl(path));
const isFolder = (path: string) => folderAt(path).exists;
// Older iPhones find nothing by `Paths.info` whose name has more than plain letters.
const exists = (path: string) => fileAt(path).exists || isFolder(path);

const makeFolder = async (path: string) => {
  folderAt(path).create({ intermediates: true, idempotent: true });
};
const write = async (path: string, content: string | Uint8Array, encoding?: 'base64') => {
  const file = fileAt(path);
  try {
    file.create({ intermediates: true, overwrite: true });
    file.write(content, { encoding });
    // Android writes what there is room for, and counts that as done.
    if (content instanceof Uint8Array && file.size < content.length) throw new Error('no space');
  } catch (error) {
    if (file.exists) file.delete();
    throw inPlainWords(error);
  }
};
const remove = async (path: string) => {
  if (exists(path)) (isFolder(path) ? folderAt(path) : fileAt(path)).delete();
};
const move = async (from: string, to: string) => {
  const at = isFolder(from) ? folderAt : fileAt;
  await makeFolder(Paths.dirname(to));
  await remove(to);
  await at(from).move(at(to));
};

/** The library tells the status in its message only. */
const failure = (error: unknown) => {
  const message = messageOf(error);
  const [, status] = /HTTP (\d{3})/.exec(message) ?? [];
  if (status) return refused(Number(status));
  return isFull(error) ? inPlainWords(error) : unreached(message);
};

const checkFile = (path: string) => {
  const handle = fileAt(path).open();
  const [firstByte] = handle.readBytes(1);
  handle.close();
  checkStart(firstByte);
};

export const files = {
  ready: async () => {},
  documentsPath,
  exists,
  fileUrl,
  readText: (path) => fileAt(path).text(),
  writeText: (path, text) => write(path, text),
  readBytes: (path) => fileAt(path).bytes(),
  writeBytes: (path, bytes) => write(path, bytes),
  writeBase64: (path, base64) => write(path, base64, 'base64'),
  list: async (path) =>
    exists(path)
      ? folderAt(path)
          .listAsRecords()
          .map(({ uri, isDirectory }) => {
            // iPhones name another way to the same folder here.
            const entry = current(pathOf(uri));
            return { name: Paths.basename(entry), path: entry, isFolder: isDirectory };
          })
      : [],
  makeFolder,
  remove,
  move,
  download: async (url, path, { headers, onProgress } = {}) => {
    const part = `${path}.part`;
    const task = File.createDownloadTask(url, fileAt(part), {
      headers,
      onProgress: ({ bytesWritten, totalBytes }) => {
        moves.hasMoved();
        onProgress?.({ written: bytesWritten, total: Math.max(0, totalBytes) });
      },
    });
    const moves = watchMoves(() => task.cancel());
    try {
      await makeFolder(Paths.dirname(path));
      await task.downloadAsync();
      checkFile(part);
      await move(part, path);
    } catch (error) {
      await remove(part);
      throw failure(error);
    } finally {
      moves.stop();
      // Were it let go of while the phone is busy with it, the app could end.
      setTimeout(() => task.release(), SETTLING_TIME);
    }
  },
} satisfies Files;

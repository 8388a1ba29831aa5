import { FILE_STORAGE, LOCAL_FILE_STORAGE } from '#/common/Constants';
import { files } from '#/platform/files';
import type { FilePart } from '#/platform/formData/types';
import { toServerUrl } from './urls';

const localRoot = () => files.documentsPath + LOCAL_FILE_STORAGE.ROOT_PATH;

/** Answers at once, for a path that has to be chosen while a screen is drawn. An address is no path. */
export function existsFileSync(path: string): boolean {
  return path.startsWith('/') && files.exists(path);
}

/** Where the device keeps its copy of a file of the server. */
export function toLocalPath(path: string | null | undefined): string {
  if (!path || path.length < 2) return localRoot();
  return path.startsWith('~/') ? localRoot() + path.replace(FILE_STORAGE.ROOT_PATH, '') : path;
}

/** A file of the device as a part of a form, or of a report. */
export const filePart = (path: string): FilePart => ({
  uri: `file://${path}`,
  type: 'multipart/form-data',
  name: path,
});

/** Where a unit reads a picture or recording: the downloaded copy when there is one, else the server. */
export function buildFilePathInUnits(path: string | null | undefined): string {
  const localPath = toLocalPath(path);
  // Right after the start a browser knows of a copy without having it at hand.
  return (existsFileSync(localPath) && files.fileUrl(localPath)) || toServerUrl(path);
}

/** Downloaded homework lies below folders named by the first characters of its id. A service may number it instead. */
export function buildPathSegments(id: unknown): string[] {
  const segments = (typeof id === 'string' && id.match(/.{1,3}/gs)) || [];
  return segments.length < 2 ? ['000', '000'] : segments;
}

/** Ids come from outside: none may lead out of its own folder, or name the folder of all. */
export function checkNames(...names: (string | undefined)[]) {
  const wrong = names.findIndex((name) => !name || /^\.\.?$|[/\\]/.test(name));
  if (wrong >= 0) throw new Error(`This is not the name of a folder: ${names[wrong]}`);
}

/** Removes what lies in a folder, except for some files. */
async function empty(folder: string, kept: string[]) {
  await Promise.all(
    (await files.list(folder)).map(({ path, isFolder }) => {
      if (isFolder && kept.some((file) => file.startsWith(`${path}/`))) return empty(path, kept);
      return kept.includes(path) ? undefined : files.remove(path);
    }),
  );
}

let clearings = 0;

/** Removes all downloaded homework and every file that the app recorded or drew, but for those named. Calls back once. */
export function clearCache(
  onDone: () => void,
  onError: (error: { message: string }) => void,
  kept: string[] = [],
): void {
  clearings += 1;
  files
    .ready()
    .then(() => empty(localRoot(), kept))
    .then(onDone, onError);
}

/** Gives the question whether all files have been removed since. */
export function watchClearing(): () => boolean {
  const before = clearings;
  return () => clearings > before;
}

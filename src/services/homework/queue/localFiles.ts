import { CODES, LOCAL_FILE_STORAGE } from '#/common/Constants';
import { files } from '#/platform/files';
import type { FilePart, FormPart } from '#/platform/formData/types';
import { FormBody } from '#/services/apiClient/FormBody';
import type { TaskRecord } from './types';

const SCHEME = 'file://';

/** An update of the app may have moved its documents since the path was noted. */
function pathNow(path: string): string {
  const place = path.indexOf(LOCAL_FILE_STORAGE.ROOT_PATH);
  return place === -1 ? path : files.documentsPath + path.slice(place);
}

/** Where a file of the app lies now. Fails for good when the file is gone, but not while nobody knows what is there. */
export function findFile(path: string): string {
  const moved = pathNow(path);
  const found = files.exists(moved) ? moved : path;
  if (files.exists(found)) return found;
  if (!files.exists(files.documentsPath)) {
    const message = 'The files of the device can’t be read.';
    throw Object.assign(new Error(message), { code: CODES.BACKGROUND_TASK_NOT_READY });
  }
  throw Object.assign(new Error(`The file is no longer on the device: ${path}`), { isFileMissing: true });
}

const isFile = (value: unknown): value is FilePart =>
  typeof value === 'object' && value !== null && typeof (value as FilePart).uri === 'string';

const prepare = ([name, value]: FormPart): FormPart =>
  isFile(value) && value.uri.startsWith(SCHEME)
    ? [name, { ...value, uri: SCHEME + findFile(value.uri.slice(SCHEME.length)) }]
    : [name, value];

/** The files of a task: what it sends, and the recording that is to be judged. */
export function filesOf({ file, jsonData }: TaskRecord): string[] {
  const values = FormBody.isForm(jsonData) ? jsonData._parts.map(([, value]) => value) : [];
  const paths = values.filter(isFile).map(({ uri }) => uri.replace(SCHEME, ''));
  return [...paths, ...(file ? [file] : [])].map(pathNow);
}

/** The body to send: a form is made anew, since a stored one is a plain record. */
export const prepareBody = (body: unknown): object =>
  FormBody.isForm(body) ? FormBody.from({ _parts: body._parts.map(prepare) }) : ((body ?? {}) as object);

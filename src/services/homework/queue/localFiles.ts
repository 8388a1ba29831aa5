import { LOCAL_FILE_STORAGE } from '#/common/Constants';
import { files } from '#/platform/files';
import type { FilePart, FormPart } from '#/platform/formData/types';
import { FormBody } from '#/services/apiClient/FormBody';

const SCHEME = 'file://';

/** Where a file of the app lies now: an update of the app may have moved its documents since the path was noted. */
export function findFile(path: string): string {
  const place = path.indexOf(LOCAL_FILE_STORAGE.ROOT_PATH);
  const moved = files.documentsPath + path.slice(place);
  return place !== -1 && files.exists(moved) ? moved : path;
}

const isFile = (value: unknown): value is FilePart =>
  typeof value === 'object' && value !== null && typeof (value as FilePart).uri === 'string';

function prepare([name, value]: FormPart): FormPart {
  if (!isFile(value) || !value.uri.startsWith(SCHEME)) return [name, value];
  const path = findFile(value.uri.slice(SCHEME.length));
  // Sending it would look like a lost connection, which is worth waiting for.
  if (!files.exists(path)) throw new Error(`The file is no longer on the device: ${path}`);
  return [name, { ...value, uri: SCHEME + path }];
}

/** The body to send: a form is made anew, since a stored one is a plain record. */
export const prepareBody = (body: unknown): object =>
  FormBody.isForm(body) ? FormBody.from({ _parts: body._parts.map(prepare) }) : ((body ?? {}) as object);

import { files } from '#/platform/files';
import type { FilePart, ToFileBody, ToFormData } from './types';

const isOwnFile = (value: unknown): value is FilePart =>
  typeof value === 'object' && value !== null && 'uri' in value && String(value.uri).startsWith('file://');

/** The request reads the file itself. Bytes would first become a text, and the app would stand still meanwhile. */
export const toFileBody = (async (path) => {
  // Android would take a file that is gone for a lost line, and iPhones would never end the request.
  if (!files.exists(path)) throw new Error(`There is no file ${path}`);
  return { uri: files.fileUrl(path) };
}) satisfies ToFileBody;

export const toFormData = (async (parts) => {
  const form = new FormData();
  for (const [name, value] of parts)
    if (isOwnFile(value)) {
      // A part that was stored before an update of the app may name a folder that has moved.
      const uri = files.fileUrl(decodeURIComponent(value.uri.slice('file://'.length)));
      form.append(name, { ...value, uri } as unknown as string);
    } else if (value !== null && value !== undefined) form.append(name, value as string);
  return form;
}) satisfies ToFormData;

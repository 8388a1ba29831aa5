import { files } from '#/platform/files';
import type { FilePart, ToFileBody, ToFormData } from './types';

const isFile = (value: unknown): value is FilePart =>
  typeof value === 'object' && value !== null && 'uri' in value;

/** A browser takes a file's content where a phone takes its address. */
async function readFile({ uri, type }: FilePart): Promise<Blob> {
  const content = uri.startsWith('file://')
    ? await files.readBytes(uri.slice('file://'.length))
    : await (await fetch(uri)).arrayBuffer();
  return new Blob([content as BlobPart], { type });
}

export const toFileBody = files.readBytes satisfies ToFileBody;

export const toFormData = (async (parts) => {
  const form = new FormData();
  for (const [name, value] of parts)
    if (isFile(value)) form.append(name, await readFile(value), value.name);
    else if (value !== null && value !== undefined) form.append(name, String(value));
  return form;
}) satisfies ToFormData;

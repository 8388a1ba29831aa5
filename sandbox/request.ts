import type { IncomingHttpHeaders, IncomingMessage } from 'node:http';

/** One part of a multipart form, as it was sent. */
type Part = {
  name: string;
  /** The part as text; of a file see `bytes`. */
  value: string;
  fileName?: string;
  contentType?: string;
  bytes: Buffer;
};

/** A call as it came in. */
export type Received = {
  method: string;
  path: string;
  headers: IncomingHttpHeaders;
  /** The fields of the query, then those of the body, with the keys that were sent. */
  fields: Record<string, unknown>;
  /** Only of a multipart form. */
  parts?: Part[];
  /** The body as text; empty for a multipart form and for sound. */
  body: string;
  /** A body that is sound. */
  sound?: Buffer;
  /** Whose token came with it, if the token was good. */
  userId?: string;
  /** Whether the service did what it was asked; also set when the answer was lost. */
  isDone?: boolean;
};

const readBytes = async (request: IncomingMessage) => {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  return Buffer.concat(chunks);
};

const attribute = (header: string, name: string) => {
  const found = new RegExp(`(?:^|[;\\s])${name}="([^"]*)"`, 'i').exec(header)?.[1];
  return found?.replace(/%22/g, '"');
};

const readParts = (body: Buffer, boundary: string): Part[] => {
  const parts: Part[] = [];
  const mark = Buffer.from(`--${boundary}`);
  let start = body.indexOf(mark);
  while (start !== -1) {
    const next = body.indexOf(mark, start + mark.length);
    if (next === -1) break;
    // Between two marks: a line break, the headers, an empty line, the content, a line break.
    const part = body.subarray(start + mark.length + 2, next - 2);
    const split = part.indexOf('\r\n\r\n');
    const headers = part.subarray(0, split).toString().split('\r\n');
    const header = (name: string) =>
      headers
        .find((line) => line.toLowerCase().startsWith(`${name}:`))
        ?.slice(name.length + 1)
        .trim() ?? '';
    const disposition = header('content-disposition');
    const bytes = Buffer.from(part.subarray(split + 4));
    const fileName = attribute(disposition, 'filename');
    parts.push({
      name: attribute(disposition, 'name') ?? '',
      value: fileName === undefined ? bytes.toString() : '',
      ...(fileName === undefined ? {} : { fileName }),
      ...(header('content-type') ? { contentType: header('content-type') } : {}),
      bytes,
    });
    start = next;
  }
  return parts;
};

/** Where a request goes. Some addresses have a slash too many before their path. */
export const addressOf = ({ url = '/' }: IncomingMessage) =>
  new URL(url.replace(/^\/+/, '/'), 'http://sandbox');

export const pathOf = (request: IncomingMessage) => decodeURIComponent(addressOf(request).pathname);

export const fieldsOf = (request: IncomingMessage): Record<string, string> =>
  Object.fromEntries(addressOf(request).searchParams);

/** Reads a whole request. Fails with a SyntaxError when the body is not what its type says. */
export const readRequest = async (request: IncomingMessage): Promise<Received> => {
  const bytes = await readBytes(request);
  const type = request.headers['content-type'] ?? '';
  const received: Received = {
    method: request.method ?? 'GET',
    path: pathOf(request),
    headers: request.headers,
    fields: fieldsOf(request),
    body: '',
  };
  const boundary = /boundary="?([^";]+)/i.exec(type)?.[1];
  if (boundary) {
    received.parts = readParts(bytes, boundary);
    for (const part of received.parts)
      if (part.fileName === undefined) received.fields[part.name] = part.value;
    return received;
  }
  if (/^audio|octet-stream/.test(type)) {
    received.sound = bytes;
    return received;
  }
  received.body = bytes.toString();
  if (type.includes('application/x-www-form-urlencoded'))
    Object.assign(received.fields, Object.fromEntries(new URLSearchParams(received.body)));
  else if (type.includes('json') && received.body !== '')
    Object.assign(received.fields, JSON.parse(received.body));
  return received;
};

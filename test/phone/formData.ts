import { existsSync, readFileSync } from 'node:fs';

import { refuse } from './native';

type FilePart = { uri: string; type: string; name: string };
const isFile = (value: unknown): value is FilePart =>
  typeof value === 'object' && value !== null && 'uri' in value && !(value instanceof Blob);

/** A phone finds no file by a false address. */
function read(uri: string) {
  const path = decodeURIComponent(new URL(uri).pathname);
  if (!existsSync(path)) refuse(`No such file: ${uri}`);
  return readFileSync(path);
}

/** A phone's form takes a file by its address, and reads it when it is sent. */
export const takeFiles = (Form: typeof FormData) =>
  class extends Form {
    override append(name: string, value: unknown, ...rest: [string?]) {
      if (!isFile(value)) return super.append(name, value as Blob, ...rest);
      super.append(name, new File([read(value.uri)], value.name, { type: value.type }));
    }
  };

/**
 * So does its request, which has the file as its whole body then. One that reaches its own limit ends on Android like any
 * other failure.
 */
export const sendFiles = (Request: typeof XMLHttpRequest) =>
  class extends Request {
    constructor() {
      super();
      if (process.env.PHONE !== 'android') return;
      this.addEventListener('timeout', (event) => {
        event.stopImmediatePropagation();
        this.dispatchEvent(new ProgressEvent('error'));
      });
    }
    override send(body?: XMLHttpRequestBodyInit) {
      super.send(isFile(body) ? read(body.uri) : body);
    }
  };

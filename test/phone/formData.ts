import { existsSync, readFileSync } from 'node:fs';

import { refuse } from './native';

type FilePart = { uri: string; type: string; name: string };
const isFile = (value: unknown): value is FilePart =>
  typeof value === 'object' && value !== null && 'uri' in value && !(value instanceof Blob);

/** A phone's form takes a file by its address, and reads it when it is sent. */
export const takeFiles = (Form: typeof FormData) =>
  class extends Form {
    override append(name: string, value: unknown, ...rest: [string?]) {
      if (!isFile(value)) return super.append(name, value as Blob, ...rest);
      const path = decodeURIComponent(new URL(value.uri).pathname);
      if (!existsSync(path)) refuse(`No such file: ${value.uri}`);
      super.append(name, new File([readFileSync(path)], value.name, { type: value.type }));
    }
  };

import * as fs from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';

import { later, refuse, SharedObject } from './native';

const isIos = process.env.PHONE === 'ios';
const disk = join(tmpdir(), `phone-${process.pid}`);
/** An iPhone names another way to the same files when it lists them. */
const PRIVATE = `${disk}/private`;
/** The app's own folder. It may touch nothing else. */
const documents = `${disk}/${isIos ? 'var/mobile/Containers/Data/Application/1B2C/Documents' : 'data/user/0/app/files'}`;

export const makeDisk = () => fs.mkdirSync(documents, { recursive: true });
export const removeDisk = () => fs.rmSync(disk, { recursive: true, force: true });

const uriOf = (path: string) => `file://${path.split('/').map(encodeURIComponent).join('/')}`;
const pathOf = (uri: string) => {
  if (!/^file:\/\/\/[\x21-\x7e]*$/.test(uri)) refuse(`Illegal character in path: ${uri}`);
  return decodeURIComponent(new URL(uri).pathname)
    .replace(/(.)\/$/, '$1')
    .replace(PRIVATE, disk);
};
const isOwn = (path: string) => `${path}/`.startsWith(`${documents}/`);
const isThere = (path: string, kind: 'isFile' | 'isDirectory') =>
  isOwn(path) && (fs.statSync(path, { throwIfNoEntry: false })?.[kind]() ?? false);

abstract class Entry extends SharedObject {
  constructor(public uri: string) {
    super();
  }

  /** For all that reads or writes. */
  protected get path() {
    const path = pathOf(this.uri);
    return isOwn(path) ? path : refuse(`Missing permission for uri: ${this.uri}`);
  }
  delete() {
    fs.rmSync(this.path, { recursive: true });
  }
  async move(to: Entry) {
    await later();
    if (fs.existsSync(to.path)) throw new Error(`Destination already exists: ${to.uri}`);
    fs.renameSync(this.path, to.path);
    this.uri = to.uri;
  }
}

class FileSystemFile extends Entry {
  validatePath() {
    if (isIos && this.uri.endsWith('/')) refuse('tried to create a file with a directory path');
  }
  get exists() {
    return isThere(pathOf(this.uri), 'isFile');
  }
  get size() {
    return fs.statSync(this.path).size;
  }
  create({ intermediates = false, overwrite = false }) {
    if (intermediates) fs.mkdirSync(dirname(this.path), { recursive: true });
    fs.writeFileSync(this.path, '', { flag: overwrite ? 'w' : 'wx' });
  }
  write(content: string | Uint8Array, { encoding }: { encoding?: 'base64' }) {
    fs.writeFileSync(this.path, content, encoding);
  }
  async text() {
    await later();
    return fs.readFileSync(this.path, 'utf8');
  }
  async bytes() {
    await later();
    return new Uint8Array(fs.readFileSync(this.path));
  }
  open() {
    const handle = fs.openSync(this.path, 'r');
    return {
      readBytes: (count: number) => {
        const bytes = new Uint8Array(count);
        return bytes.subarray(0, fs.readSync(handle, bytes));
      },
      close: () => fs.closeSync(handle),
    };
  }
}

class FileSystemDirectory extends Entry {
  validatePath() {}
  get exists() {
    return isThere(pathOf(this.uri), 'isDirectory');
  }
  create({ intermediates = false, idempotent = false }) {
    if (!(idempotent && this.exists)) fs.mkdirSync(this.path, { recursive: intermediates });
  }
  listAsRecords() {
    const folder = isIos ? this.path.replace(disk, PRIVATE) : this.path;
    return fs.readdirSync(this.path, { withFileTypes: true }).map((entry) => ({
      isDirectory: entry.isDirectory(),
      uri: `${uriOf(join(folder, entry.name))}${entry.isDirectory() ? '/' : ''}`,
    }));
  }
}

class FileSystemDownloadTask extends SharedObject {
  private readonly ending = new AbortController();

  async start(address: string, to: FileSystemFile, { headers }: { headers?: Record<string, string> }) {
    const { signal } = this.ending;
    const response = await fetch(address, { headers, signal }).catch(() => {
      throw new Error('Unable to download a file: Unable to resolve host');
    });
    if (!response.ok) throw new Error(`Unable to download a file: HTTP ${response.status}`);
    const bytes = new Uint8Array(await response.arrayBuffer());
    this.tell('progress', { bytesWritten: bytes.length, totalBytes: bytes.length });
    to.create({ overwrite: true });
    to.write(bytes, {});
    return to.uri;
  }
  cancel() {
    this.ending.abort();
  }
}

export const FileSystem = {
  documentDirectory: `${uriOf(documents)}/`,
  FileSystemFile,
  FileSystemDirectory,
  FileSystemDownloadTask,
  FileSystemUploadTask: SharedObject,
  FileSystemWatcher: SharedObject,
};

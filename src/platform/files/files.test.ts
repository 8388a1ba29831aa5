import { Blob as StorableBlob } from 'node:buffer';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { IDBDatabase, IDBObjectStore } from 'fake-indexeddb';
import { beforeEach, expect, test, vi } from 'vitest';

import { system } from '#/platform/system';
import { leaveApp, returnToApp } from '../../../test/appLife';
import { watchMoves } from './watchMoves';

const start = async () => {
  vi.resetModules();
  const { files } = await import('#/platform/files');
  await files.ready();
  return files;
};

// The stand-in for the browser's database can keep Node's Blobs only.
beforeEach(() => vi.stubGlobal('Blob', StorableBlob));

test('files and folders are there again after a restart', async () => {
  const before = await start();
  const root = before.documentsPath;
  await before.writeText(`${root}/fs/a/data.json`, '{"text":"你好"}');
  await before.writeBase64(`${root}/fs/a/draw.png`, btoa('\x00\xff'));
  await before.makeFolder(`${root}/fs/b/`);

  const files = await start();
  expect(await files.readText(`${root}/fs/a/data.json`)).toBe('{"text":"你好"}');
  expect([...(await files.readBytes(`${root}/fs/a/draw.png`))]).toEqual([0, 255]);
  expect(await files.list(`${root}/fs/`)).toEqual([
    { name: 'a', path: `${root}/fs/a`, isFolder: true },
    { name: 'b', path: `${root}/fs/b`, isFolder: true },
  ]);
});

test('removing and moving take a folder with all that it holds, and nothing beside it', async () => {
  const files = await start();
  const at = (path: string) => `${files.documentsPath}/${path}`;
  for (const path of ['hw/1/a', 'hw/1/deep/第 2 课', 'hw/10/c', 'target/old'])
    await files.writeText(at(path), path);

  await files.move(at('hw/1'), at('target'));
  expect(await files.readText(at('target/deep/第 2 课'))).toBe('hw/1/deep/第 2 课');
  expect(['hw/1', 'hw/1/a', 'target/old'].filter((path) => files.exists(at(path)))).toEqual([]);
  expect(files.exists(at('target/deep/第 2 课'))).toBe(true);

  await files.remove(at('target'));
  expect(files.exists(at('target/deep/第 2 课'))).toBe(false);
  expect(files.exists(at('hw/10/c'))).toBe(true);
});

test.runIf(system.isBrowser)(
  'where the browser keeps no Blobs, files are there again all the same, each with its type',
  async () => {
    const { put } = IDBObjectStore.prototype;
    vi.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(function (this: IDBObjectStore, row) {
      if (row.blob) throw new DOMException('Blobs are not supported.', 'DataCloneError');
      return put.call(this, row);
    });
    const before = await start();
    const path = `${before.documentsPath}/fs/p/Tea.MP3`;
    await before.writeBytes(path, new Uint8Array([0, 255]));
    await before.move(`${before.documentsPath}/fs/p`, `${before.documentsPath}/fs/q`);

    const files = await start();
    const moved = path.replace('/p/', '/q/');
    expect([...(await files.readBytes(moved))]).toEqual([0, 255]);
    vi.stubGlobal('URL', { createObjectURL: ({ type }: Blob) => type });
    expect(files.fileUrl(moved)).toBe('audio/mpeg');
  },
);

test.runIf(system.isBrowser)(
  'when the browser has closed the database, files are still kept, and those there get new addresses',
  async () => {
    const files = await start();
    const at = (name: string) => `${files.documentsPath}/fs/${name}.txt`;
    const transaction = vi.spyOn(IDBDatabase.prototype, 'transaction');
    await files.writeText(at('before'), '你');
    let count = 0;
    const createObjectURL = () => `blob:${++count}`;
    vi.stubGlobal('URL', Object.assign(class extends URL {}, { createObjectURL, revokeObjectURL() {} }));
    const address = files.fileUrl(at('before'));

    (transaction.mock.contexts[0] as IDBDatabase).close();
    await files.writeText(at('after'), '好');
    await vi.waitFor(() => expect(files.fileUrl(at('before'))).not.toBe(address));
    expect(await (await start()).readText(at('after'))).toBe('好');
  },
);

test.runIf(system.isBrowser)(
  'where the files couldn’t be listed at the start, the next question does',
  async () => {
    const path = '/documents/fs/said.txt';
    await (await start()).writeText(path, '好');
    vi.spyOn(IDBObjectStore.prototype, 'getAllKeys').mockImplementationOnce(() => {
      throw new Error('Connection to Indexed Database server lost');
    });
    await expect(start()).rejects.toThrow('lost');
    const { files } = await import('#/platform/files');
    expect(await files.readText(path)).toBe('好');
    expect(files.exists(path)).toBe(true);
  },
);

test('a download reports its way; a refused one names the status and leaves the old file', async () => {
  const server = createServer(({ url }, response) => {
    response.setHeader('access-control-allow-origin', '*');
    if (url === '/hotel') response.end('<!doctype html>');
    else if (url === '/package') response.setHeader('content-length', 7).end('content');
    else response.writeHead(404).end('no such package');
  }).listen(0);
  const base = `http://localhost:${(server.address() as AddressInfo).port}`;
  const files = await start();
  const path = `${files.documentsPath}/fs/package.zip`;
  const onProgress = vi.fn();
  try {
    await files.download(`${base}/package`, path, { onProgress });
    expect(onProgress).toHaveBeenLastCalledWith({ written: 7, total: 7 });
    await expect(files.download(`${base}/gone`, path)).rejects.toMatchObject({ status: 404 });
    await expect(files.download(`${base}/hotel`, path)).rejects.toMatchObject({
      problem: 'CONNECTION_ERROR',
    });
    expect(await files.readText(path)).toBe('content');
  } finally {
    server.close().closeAllConnections();
  }
  await expect(files.download(`${base}/package`, path)).rejects.toMatchObject({
    problem: 'CONNECTION_ERROR',
  });
});

test('a server that is silent for a minute at the front wasn’t reached', async () => {
  const server = createServer(() => {}).listen(0);
  const files = await start();
  vi.useFakeTimers();
  const onFailure = vi.fn();
  const url = `http://localhost:${(server.address() as AddressInfo).port}`;
  const download = files.download(url, `${files.documentsPath}/fs/package.zip`).catch(onFailure);
  await vi.advanceTimersByTimeAsync(50_000);
  leaveApp();
  await vi.advanceTimersByTimeAsync(3_600_000);
  returnToApp();
  await vi.advanceTimersByTimeAsync(50_000);
  expect(onFailure).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(10_000);
  await download;
  expect(onFailure).toHaveBeenCalledWith(expect.objectContaining({ problem: 'CONNECTION_ERROR' }));
  server.close().closeAllConnections();
});

test('a download that waits for its turn hasn’t failed while another one moves', () => {
  vi.useFakeTimers();
  const [onFirst, onSecond] = [vi.fn(), vi.fn()];
  const [first, second] = [watchMoves(onFirst), watchMoves(onSecond)];
  vi.advanceTimersByTime(50_000);
  first.hasMoved();
  vi.advanceTimersByTime(50_000);
  first.stop();
  vi.advanceTimersByTime(50_000);
  expect(onSecond).not.toHaveBeenCalled();
  vi.advanceTimersByTime(10_000);
  expect([onFirst, onSecond].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  second.stop();
});

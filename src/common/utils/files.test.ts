import { beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { files } from '#/platform/files';
import { system } from '#/platform/system';
import { buildFilePathInUnits, buildPathSegments, clearCache } from './files';
import { convertToAbsoluteUrl } from './urls';

const root = `${files.documentsPath}/fs/`;
const clear = () => new Promise<void>(clearCache);

beforeEach(() => {
  AppConfig.updateAppConfig({ APP_SERVICE_BASE: 'https://service.test', FILE_SERVER: undefined });
});

test('server files have the address of the file server, once it is known', () => {
  expect(convertToAbsoluteUrl('~/fs/a.png')).toBe('https://service.test/fs/a.png');
  AppConfig.updateAppConfig({ FILE_SERVER: 'https://files.test' });
  expect(convertToAbsoluteUrl('~/fs/a.png')).toBe('https://files.test/fs/a.png');
  AppConfig.updateAppConfig({ FILE_SERVER: 'https://files.test/' });
  expect(convertToAbsoluteUrl('~/fs/nü3-lü4.mp3')).toBe('https://files.test/fs/nv3-lv4.mp3');
  expect(convertToAbsoluteUrl('https://other.test/a.png')).toBe('https://other.test/a.png');
  expect(convertToAbsoluteUrl(null)).toBe('https://files.test/');
});

test('a unit takes the downloaded copy of a file when there is one', async () => {
  await files.writeText(`${root}homeworks/abc/ü.mp3`, 'sound');
  expect(buildFilePathInUnits('~/fs/homeworks/abc/ü.mp3')).toBe(files.fileUrl(`${root}homeworks/abc/ü.mp3`));
  expect(buildFilePathInUnits('~/fs/homeworks/abc/lü.mp3')).toBe(
    'https://service.test/fs/homeworks/abc/lü.mp3',
  );
  expect(buildFilePathInUnits('https://other.test/a.png')).toBe('https://other.test/a.png');
});

test.runIf(system.isBrowser)(
  'right after a start, when only the names of the files are known, a unit takes those of the server',
  async () => {
    await files.writeText(`${root}homeworks/abc/tea.png`, 'picture');
    vi.resetModules();
    await (await import('#/platform/files')).files.ready();
    const { buildFilePathInUnits } = await import('./files');
    expect(buildFilePathInUnits('~/fs/homeworks/abc/tea.png')).toMatch(/^http/);
  },
);

test.each([
  ['abcdefgh', ['abc', 'def', 'gh']],
  ['abc', ['000', '000']],
  [undefined, ['000', '000']],
  [1000144, ['000', '000']],
])('the folders of homework %s', (id, segments) => {
  expect(buildPathSegments(id)).toEqual(segments);
});

test('clears the downloaded files, also when there are none', async () => {
  await clear();
  await files.writeText(`${root}temp/a.txt`, 'a');
  await files.writeText(`${root}b.txt`, 'b');
  await clear();
  expect(await files.list(root)).toEqual([]);
  expect(files.exists(root)).toBe(true);
});

test('reports once when several files cannot be removed', async () => {
  await files.writeText(`${root}a.txt`, 'a');
  await files.writeText(`${root}b.txt`, 'b');
  vi.spyOn(files, 'remove').mockRejectedValue(new Error('Locked'));
  const [onDone, onError] = [vi.fn(), vi.fn()];
  clearCache(onDone, onError);
  await vi.waitFor(() => expect(onError).toHaveBeenCalled());
  expect(onError.mock.calls).toEqual([[new Error('Locked')]]);
  expect(onDone).not.toHaveBeenCalled();
});

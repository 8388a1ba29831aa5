import { type Unzipped, zipSync } from 'fflate';
import { expect, test } from 'vitest';

import { files } from '#/platform/files';
import { unzip } from '#/platform/zip';

const bytes = (text: string) => new TextEncoder().encode(text);

async function unpack(entries: Unzipped, change = (archive: Uint8Array) => archive) {
  const folder = `${files.documentsPath}/fs/homework`;
  await files.remove(folder);
  await files.writeBytes(`${folder}.zip`, change(zipSync(entries)));
  await unzip(`${folder}.zip`, folder);
  return folder;
}

test('unpacks folders and Chinese names', async () => {
  const folder = await unpack({ '课文/一.txt': bytes('你好'), 'empty/': bytes('') });
  expect(await files.readText(`${folder}/课文/一.txt`)).toBe('你好');
  expect(files.exists(`${folder}/empty`)).toBe(true);
});

test('reads UTF-8 names in an archive that does not mark them', async () => {
  // Bit 11 of the flags, which stand 8 bytes into each entry of the list at the archive's end.
  const unmark = (archive: Uint8Array) => {
    const view = new DataView(archive.buffer, archive.byteOffset);
    for (let at = 0; at < archive.length - 4; at++)
      if (view.getUint32(at, true) === 0x02014b50) archive[at + 9] = 0;
    return archive;
  };
  const folder = await unpack({ '课文.txt': bytes('你好') }, unmark);
  expect(files.exists(`${folder}/课文.txt`)).toBe(true);
});

test.each(['../outside.txt', 'a/../../outside.txt', '/outside.txt', '..\\outside.txt'])(
  'refuses an archive that holds %s, before writing anything',
  async (name) => {
    await expect(unpack({ 'inside.txt': bytes('in'), [name]: bytes('out') })).rejects.toThrow(/outside/);
    expect(files.exists(`${files.documentsPath}/fs/homework/inside.txt`)).toBe(false);
  },
);

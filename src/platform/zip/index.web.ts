import { unzip as inflate, strFromU8, strToU8, type Unzipped } from 'fflate';

import { files } from '#/platform/files';
import type { Unzip } from './types';

/** Without the archive's own mark for UTF-8, names are read as Latin-1. */
function readName(name: string) {
  if (!/^[\0-\xff]*$/.test(name)) return name;
  const text = strFromU8(strToU8(name, true));
  return text.includes('\ufffd') ? name : text;
}

const leaves = (name: string) => /^[/\\]|^[a-z]:/i.test(name) || name.split(/[/\\]/).includes('..');

/** Written in lots, so that the page still answers meanwhile. */
const LOT = 50;

export const unzip: Unzip = async (archivePath, folder) => {
  const archive = await files.readBytes(archivePath);
  const entries = await new Promise<Unzipped>((resolve, reject) =>
    inflate(archive, (error, unpacked) => (error ? reject(error) : resolve(unpacked))),
  );
  const unpacked = Object.entries(entries).map(([name, bytes]) => ({ name: readName(name), bytes }));
  const outside = unpacked.find(({ name }) => leaves(name));
  if (outside) throw new Error(`The archive reaches outside its folder: ${outside.name}`);

  await files.makeFolder(folder);
  for (let start = 0; start < unpacked.length; start += LOT)
    await Promise.all(
      unpacked
        .slice(start, start + LOT)
        .map(({ name, bytes }) =>
          name.endsWith('/')
            ? files.makeFolder(`${folder}/${name}`)
            : files.writeBytes(`${folder}/${name}`, bytes),
        ),
    );
};

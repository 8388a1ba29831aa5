import { readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { zipSync } from 'fflate';

import { BOOKS } from './books';
import { readEntry } from './dictionary';
import type { Homework } from './exercise';
import { homeworkById } from './lessons';
import { UNIT_FOLDER } from './text';

const MEDIA = join(import.meta.dirname, 'media');

/** A picture or recording by its name, or null when there is none. */
export const readMedia = (name: string) => {
  try {
    // Any site that is open in the browser may ask, and on Windows a name such as "..\x" leads out of the folder.
    return readFileSync(join(MEDIA, basename(name)));
  } catch {
    return null;
  }
};

/** A word of which nobody has made a recording is heard syllable by syllable. */
function readSpoken(name: string) {
  const syllables = name.replace('.mp3', '').split('-');
  const parts = syllables.map((syllable) => readMedia(`${syllable}.mp3`));
  return readMedia(name) ?? (parts.every((part) => part !== null) ? Buffer.concat(parts) : null);
}

/** The folder of a unit inside its package. */
export const unitId = (homework: Homework, index: number) => `${homework.id}-${index + 1}`;

/** Where a homework's files lie on the file server, and below the app's own folder once it is unpacked. */
const folderOf = ({ id }: Homework) => `~/fs/homeworks/${id.slice(0, 3)}/${id.slice(3, 6)}/${id}`;

const unitFolder = (homework: Homework, index: number) => `${folderOf(homework)}/${unitId(homework, index)}`;

/** A unit's content with the places of its files. */
export const unitData = (homework: Homework, index: number) =>
  JSON.stringify(homework.units[index]?.data).replaceAll(
    `"${UNIT_FOLDER}/`,
    `"${unitFolder(homework, index)}/`,
  );

export const unitCover = (homework: Homework, index: number) =>
  homework.units[index]?.cover?.replace(UNIT_FOLDER, unitFolder(homework, index));

/** The files that a content names, by their names. */
const mediaOf = (content: unknown) => {
  const files: Record<string, Uint8Array> = {};
  // A content within the content is a text: there a backslash stands before each quote.
  for (const [, name = ''] of JSON.stringify(content).matchAll(RegExp(`"${UNIT_FOLDER}/([^"\\\\]+)`, 'g'))) {
    const file = readMedia(name);
    if (!file) throw new Error(`${name} is missing: run sandbox/school/makeMedia.mjs.`);
    files[name] = file;
  }
  return files;
};

const pack = (homework: Homework) => {
  const files: Record<string, Uint8Array> = {};
  homework.units.forEach(({ data, cover }, index) => {
    const folder = unitId(homework, index);
    files[`${folder}/data.json`] = Buffer.from(unitData(homework, index));
    for (const [name, file] of Object.entries(mediaOf([data, cover]))) files[`${folder}/${name}`] = file;
  });
  return files;
};

const packed = new Map<string, Record<string, Uint8Array>>();

/** The files of a homework's package by their names in it. */
const packageOf = (homeworkId: string) => {
  const homework = homeworkById(homeworkId);
  if (homework && !packed.has(homeworkId)) packed.set(homeworkId, pack(homework));
  return packed.get(homeworkId);
};

/** The files of a section of a book. One section has no package. */
const packSection = (sectionId = '') => {
  const section = BOOKS.flatMap(({ sections }) => sections).find(({ id }) => id === sectionId);
  return section && sectionId !== 'market1' ? zipSync(mediaOf(section.units)) : null;
};

/** The file of the school at an address below "/fs/", or null. */
export const readSchoolFile = (path: string): Uint8Array | null => {
  const [, root, kind, ...names] = path.split('/');
  if (root !== 'fs') return null;
  if (kind === 'packages') {
    const files = packageOf(names[0]?.replace(/\.zip$/, '') ?? '');
    return files ? zipSync(files) : null;
  }
  if (kind === 'homeworks') return packageOf(names[2] ?? '')?.[names.slice(3).join('/')] ?? null;
  // Words and syllables to listen to are named alike, wherever the dictionary keeps them.
  if (kind === 'dictionary')
    return path.endsWith('.mp3') ? readSpoken(names.at(-1) ?? '') : readEntry(names.join('/'));
  if (kind === 'temp') return packSection(names.at(-1)?.replace(/\.zip$/, ''));
  if (kind === 'products') return readMedia(names.at(-1) ?? '');
  // For the gallery, which shows more than the lessons do.
  if (kind === 'media') return readMedia(names[0] ?? '');
  return null;
};

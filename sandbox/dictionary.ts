import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { getUnicodeOfChineseChar } from '../src/common/utils/dictionaryNames';
import { describeWord } from './school/dictionary';
import { Refusal, type Routes, type Subject, text } from './service';

const readStrokes = () => {
  const lines = readFileSync(join(import.meta.dirname, 'school/strokes/strokes.ndjson'), 'utf8').trim();
  return new Map(lines.split('\n').map((line) => [JSON.parse(line).character as string, line]));
};
let strokes: ReturnType<typeof readStrokes> | undefined;

/** What there is besides the dictionary's files: new entries, and how characters are written. */
export const dictionary = (({ uploads }) => {
  const routes: Routes = {
    /** Makes the entry of a word that had none. */
    '/web/admin/dictionary/word/edit/save': {
      answer: ({ fields }) => {
        const word = text(fields.id);
        const entry = describeWord(word);
        if (!entry) throw new Refusal(1, 'Nobody knows this word.');
        const name = `${getUnicodeOfChineseChar(word, '-')}.json`;
        const folder = getUnicodeOfChineseChar(word.slice(0, 1), '');
        for (const path of [name, `${folder}/${name}`])
          uploads.set(`/fs/dictionary/word/data/${path}`, entry);
      },
    },

    /** A file of the web site. */
    '/hanzi-writer-data/:file': {
      write: (response, { fields }) => {
        strokes ??= readStrokes();
        const found = strokes.get(text(fields.file).replace('.json', ''));
        response.writeHead(found ? 200 : 404, { 'Content-Type': 'application/json' }).end(found);
      },
    },
  };
  return { routes };
}) satisfies Subject;

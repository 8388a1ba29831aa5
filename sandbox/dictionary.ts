import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { Routes, Subject } from './service';
import { text } from './service';

type Strokes = { character: string };

const readStrokes = () => {
  const lines = readFileSync(join(import.meta.dirname, 'school/strokes/strokes.ndjson'), 'utf8')
    .trim()
    .split('\n');
  return new Map(lines.map((line) => [(JSON.parse(line) as Strokes).character, line]));
};
let strokes: ReturnType<typeof readStrokes> | undefined;

/** What the school knows of words and characters. */
export const dictionary = (() => {
  const routes: Routes = {
    /** A file of the web site: how a character is written. */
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

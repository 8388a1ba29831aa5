// Collects the strokes of every character that the lessons have. Run it from the project's folder after
// `npm install --no-save hanzi-writer-data@2`: `node sandbox/school/makeStrokes.mjs`.
import { copyFileSync, existsSync, readFileSync, writeFileSync } from 'node:fs';
import { runnerImport } from 'vite';

const PACKAGE = 'node_modules/hanzi-writer-data';
const FOLDER = 'sandbox/school/strokes';

const { module } = await runnerImport('./sandbox/school/lessons.ts');
const characters = new Set(JSON.stringify(module.HOMEWORKS).match(/\p{Script=Han}/gu));
const lines = [...characters]
  .sort()
  .filter((character) => existsSync(`${PACKAGE}/${character}.json`))
  .map((character) => {
    const { strokes, medians } = JSON.parse(readFileSync(`${PACKAGE}/${character}.json`, 'utf8'));
    return JSON.stringify({ character, strokes, medians });
  });
writeFileSync(`${FOLDER}/strokes.ndjson`, `${lines.join('\n')}\n`);
// Whoever passes the strokes on has to pass on their licence.
copyFileSync(`${PACKAGE}/ARPHICPL.TXT`, `${FOLDER}/ARPHICPL.TXT`);

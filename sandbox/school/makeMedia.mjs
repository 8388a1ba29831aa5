// Makes what the lessons name and `media` doesn't hold yet: recordings, spoken by espeak-ng,
// and pictures, from the drawing of the same name. Run it from the project's folder:
// `node sandbox/school/makeMedia.mjs`. Needs espeak-ng, lame and rsvg-convert.
import { execFileSync } from 'node:child_process';
import { existsSync, rmSync } from 'node:fs';
import { basename, join } from 'node:path';
import { runnerImport } from 'vite';

const FOLDER = 'sandbox/school/media';
const { module } = await runnerImport('./sandbox/school/lessons.ts');
const text = JSON.stringify(module.HOMEWORKS);
const names = new Set(text.match(/(?<="@\/)[^"]+/g));
// The dictionary also lets single syllables be heard.
for (const syllable of text.match(/(?<=")[a-z]+[1-4](?=")/g)) names.add(`${syllable}.mp3`);

for (const name of names) {
  const file = join(FOLDER, name);
  if (existsSync(file)) continue;
  console.log(name);
  if (name.endsWith('.png')) {
    execFileSync('rsvg-convert', ['-w', '240', '-o', file, file.replace('.png', '.svg')]);
    continue;
  }
  const wave = `${file}.wav`;
  const syllables = basename(name, '.mp3').replaceAll('-', ' ');
  execFileSync('espeak-ng', ['-v', 'cmn-latn-pinyin', '-s', '120', '-w', wave, syllables]);
  execFileSync('lame', ['--quiet', '-m', 'm', '-b', '24', '--resample', '16', wave, file]);
  rmSync(wave);
}

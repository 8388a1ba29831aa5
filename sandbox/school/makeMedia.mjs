// Makes what the lessons and books name and `media` doesn't hold yet: recordings, spoken by espeak-ng,
// and pictures, from the drawing of the same name. Run it from the project's folder:
// `node sandbox/school/makeMedia.mjs`. Needs espeak-ng, lame, rsvg-convert and ffmpeg.
import { execFileSync } from 'node:child_process';
import { existsSync, rmSync } from 'node:fs';
import { basename, join } from 'node:path';
import { runnerImport } from 'vite';

const FOLDER = 'sandbox/school/media';
const [lessons, books, glossary, longText] = await Promise.all(
  ['lessons', 'books', 'glossary', 'lessons/longText'].map((name) =>
    runnerImport(`./sandbox/school/${name}.ts`),
  ),
);
const sections = books.module.BOOKS.flatMap((book) => book.sections);
const text = JSON.stringify([lessons.module.HOMEWORKS, sections.map(({ units }) => units)]);
const names = new Set(text.match(/(?<="@\/)[^"\\]+/g));
// The dictionary also lets single syllables be heard.
for (const syllable of text.match(/(?<=")[a-z]+[1-4](?=")/g)) names.add(`${syllable}.mp3`);
for (const [syllables] of text.matchAll(/"syllables":\[[^\]]*/g))
  for (const syllable of syllables.match(/(?<=[[,]")[a-z]+(?=")/g) ?? []) names.add(`${syllable}.mp3`);
// Some readings of a character occur in no lesson.
for (const [, syllable] of glossary.module.LETTERS.matchAll(/^\S (\S+)/gm)) names.add(`${syllable}.mp3`);

// What is too long for a name. Each line is a sentence.
const ARTICLES = {
  'article.mp3': `wang2 lao3 shi1 zai4 bei3 jing1 de5 yi4 suo3 da4 xue2 jiao1 zhong1 wen2.
    ta1 mei3 tian1 zao3 shang5 qi1 dian3 qi3 chuang2, ba1 dian3 zuo4 di4 tie3 qu4 xue2 xiao4.
    zhong1 wu3 ta1 he2 xue2 sheng5 yi4 qi3 chi1 fan4.
    xue2 sheng5 men5 xi3 huan1 wen4 ta1 hen3 duo1 wen4 ti2, ta1 zong3 shi4 man4 man4 de5 hui2 da2.
    wan3 shang5 ta1 zai4 jia1 kan4 shu1, you3 shi2 hou5 ye3 gei3 ma1 ma5 da3 dian4 hua4.`,
  'sunday.mp3': longText.module.SUNDAY.flatMap(({ words }) =>
    words.flatMap(({ syllables }) => syllables),
  ).join(' '),
};
for (const name of [...Object.keys(ARTICLES), 'article.png', 'film.mp4']) names.add(name);

for (const name of names) {
  const file = join(FOLDER, name);
  if (existsSync(file)) continue;
  console.log(name);
  if (name.endsWith('.png')) {
    execFileSync('rsvg-convert', ['-z', '2', '-o', file, file.replace('.png', '.svg')]);
    continue;
  }
  if (name.endsWith('.mp4')) {
    // The camera goes down the article's picture while a little of it is read.
    const [sound, picture] = ['mp3', 'png'].map((kind) => join(FOLDER, `article.${kind}`));
    const camera = 'crop=750:422:0:(in_h-out_h)*t/12,scale=480:270,fps=12,format=yuv420p';
    const inputs = ['-loop', '1', '-i', picture, '-i', sound, '-t', '12', '-vf', camera];
    execFileSync('ffmpeg', ['-v', 'error', ...inputs, '-crf', '32', '-b:a', '32k', file]);
    continue;
  }
  const wave = `${file}.wav`;
  const syllables = ARTICLES[name] ?? basename(name, '.mp3').replaceAll('-', ' ');
  execFileSync('espeak-ng', ['-v', 'cmn-latn-pinyin', '-s', '120', '-w', wave, syllables]);
  execFileSync('lame', ['--quiet', '-m', 'm', '-b', '24', '--resample', '16', wave, file]);
  rmSync(wave);
}

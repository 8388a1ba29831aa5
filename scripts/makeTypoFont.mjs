// Makes the icon font "typo" anew: a glyph for each character of the sandbox's lessons. Run it from the project's folder:
// `node scripts/makeTypoFont.mjs`. Needs the font Noto Sans CJK, whose licence lets its outlines stand in another font,
// and two packages that nothing else uses: `npm install --no-save fontkit@2 svg2ttf@6`.
import { writeFileSync } from 'node:fs';
import { openSync } from 'fontkit';
import svg2ttf from 'svg2ttf';
import { runnerImport } from 'vite';

const SOURCE = '/usr/share/fonts/opentype/noto/NotoSansCJK-Regular.ttc';
const FOLDER = 'src/components/chinese/typo';

const { module } = await runnerImport('./sandbox/school/lessons.ts');
const characters = new Set(JSON.stringify(module.HOMEWORKS).match(/\p{Script=Han}/gu));
const codes = [...characters].map((character) => character.codePointAt(0)).sort((a, b) => a - b);

const font = openSync(SOURCE, 'NotoSansCJKsc-Regular');
const glyphs = codes.map((code) => {
  const { advanceWidth, path } = font.glyphForCodePoint(code);
  return `<glyph glyph-name="${code}" unicode="&#${code};" horiz-adv-x="${advanceWidth}" d="${path.toSVG()}"/>`;
});
const svg = `<svg xmlns="http://www.w3.org/2000/svg"><defs><font id="typo" horiz-adv-x="${font.unitsPerEm}">
  <font-face font-family="typo" units-per-em="${font.unitsPerEm}" ascent="${font.ascent}" descent="${font.descent}"/>
  <missing-glyph horiz-adv-x="${font.unitsPerEm}"/>
  ${glyphs.join('\n')}
</font></defs></svg>`;
const copyright = `${font.copyright} Licensed under the SIL Open Font License 1.1: https://openfontlicense.org`;
// The same bytes each time.
writeFileSync(`${FOLDER}/Typo.ttf`, svg2ttf(svg, { copyright, ts: 0 }).buffer);

// The name of a glyph is the code of the character that it stands for.
const list = { glyphs: codes.map((code) => ({ name: String(code), unicode_decimal: code })) };
writeFileSync(`${FOLDER}/glyphs.json`, `${JSON.stringify(list, null, 2)}\n`);

// Measures how fast the app is. Only the ratios compare from one computer, or one hour, to the next: each figure
// stands beside that of a blank app of the same toolkit, or of a smaller case of the same work.
//   npm run bench -- starts store      measures only these
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { chromium } from 'playwright-core';
import { runnerImport } from 'vite';

import { findBrowser } from '../scripts/browser.mjs';
import { buildApps } from './apps.mjs';
import { measureExercises } from './exercises.mjs';
import { createPages } from './pages.mjs';
import { measureScrolling } from './scrolling.mjs';
import { measureStarts } from './starts.mjs';
import { measureStore } from './store.mjs';
import { print } from './table.mjs';

/** Each takes what stands ready, and answers with its table. */
const parts = {
  starts: measureStarts,
  exercises: measureExercises,
  scrolling: measureScrolling,
  store: measureStore,
};

const asked = process.argv.slice(2);
const folder = mkdtempSync(join(tmpdir(), 'bench-'));
console.log('Building the app and a blank one …');
const sizes = await buildApps(folder);
print({
  columns: ['app', 'blank app'],
  rows: [
    ['Scripts that the browser loads first', 'MB', sizes.scripts],
    ['Android bundle', 'MB', sizes.android],
  ],
});

const { module } = await runnerImport('./bench/school.ts');
const { startSandbox, students } = module;
const school = await startSandbox(0, folder);
const browser = await chromium.launch({ executablePath: findBrowser() });
const pages = await createPages(browser, folder, school.url);

for (const [name, measure] of Object.entries(parts))
  if (asked.length === 0 || asked.includes(name))
    for (const table of await measure({ browser, school, pages, students })) print(table);

pages.close();
await browser.close();
await school.close();
rmSync(folder, { recursive: true });

// Measures how fast the app is. Only the ratios compare from one computer, or one hour, to the next: each figure
// stands beside that of a blank app of the same toolkit, or of the same work done without the app.
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { chromium } from 'playwright-core';
import { runnerImport } from 'vite';

import { findBrowser } from '../scripts/browser.mjs';
import { buildApps, createPages } from './apps.mjs';
import { awaitTouchable, countEvaluated, prepare } from './inPage.mjs';

const RUNS = 15;
/** The splash lets itself be seen for so long, in ms, whatever the computer. */
const SPLASH = 50;

const folder = mkdtempSync(join(tmpdir(), 'bench-'));
console.log('Building the app and a blank one …');
const sizes = await buildApps(folder);

const { module } = await runnerImport('./sandbox/server.ts');
const school = await module.startSandbox(0, folder);
const browser = await chromium.launch({ executablePath: findBrowser() });

/** What the device holds once a student has signed in. */
async function signIn() {
  const context = await browser.newContext({ locale: 'en' });
  const page = await context.newPage();
  await page.goto(school.url);
  await page.getByText('Enjoy App').click();
  await page.getByText('Accept', { exact: true }).click();
  await page.locator('input').first().fill('student@tovira.test');
  await page.locator('input[type=password]').fill('student1');
  await page.getByRole('button', { name: 'Login', exact: true }).click();
  await page.getByRole('tablist').waitFor();
  await page.waitForLoadState('networkidle');
  const { origins } = await context.storageState({ indexedDB: true });
  await context.close();
  return origins[0].indexedDB.find(({ name }) => name === 'app').stores[0].records;
}

const listener = createServer(async (request, response) => {
  let text = '';
  for await (const part of request) text += part;
  response.end();
  listener.emit('result', JSON.parse(text));
}).listen(0);
await new Promise((done) => listener.once('listening', done));

const signedIn = await signIn();
const signedOut = signedIn.filter(({ key }) => key === 'STORAGE_KEY');
const writePage = createPages(folder);

function createPage(name, records, work, selector, bundle) {
  const tell = `tell = (result) => navigator.sendBeacon('http://localhost:${listener.address().port}', JSON.stringify(result))`;
  writePage(`${name}-start`, `(${prepare})(${JSON.stringify(records)}, '/${name}.html')`, 'none.js');
  writePage(name, `${tell}; (${work})('${selector}')`, bundle);
}
createPage('blank', [], awaitTouchable, '[role=button]', 'blank.js');
createPage('signIn', signedOut, awaitTouchable, '[role=button]');
createPage('tabs', signedIn, awaitTouchable, '[role=tab]');
createPage('blankCode', [], countEvaluated, '[role=button]', 'blank.js');
createPage('signInCode', signedOut, countEvaluated, '[role=button]');
createPage('tabsCode', signedIn, countEvaluated, '[role=tab]');
createPage('work', [], () => {}, '', 'work.js');

const commands = await browser.newBrowserCDPSession();

/**
 * Opens a page in a browser that has never seen it, and waits for what it tells. The page isn't driven from here: with
 * a debugger on it, V8 reads the whole bundle again at the first exception.
 */
async function open(name) {
  const { browserContextId } = await commands.send('Target.createBrowserContext');
  const result = new Promise((done) => listener.once('result', done));
  const url = `${school.url}/${name}-start.html`;
  await commands.send('Target.createTarget', { url, browserContextId, width: 390, height: 844 });
  const answer = await Promise.race([result, wait(60_000)]);
  if (answer === undefined || typeof answer === 'string')
    throw new Error(`${name}: ${answer ?? 'no answer'}`);
  await commands.send('Target.disposeBrowserContext', { browserContextId });
  return answer;
}

const starts = { blank: [], signIn: [], tabs: [] };
// In turns, so that a busy moment of the computer meets all of them.
for (let run = 0; run < RUNS; run++) for (const name in starts) starts[name].push(await open(name));
const blankCode = await open('blankCode');
const signInCode = await open('signInCode');
const tabsCode = await open('tabsCode');
const work = await open('work');

await browser.close();
await school.close();
listener.close();
rmSync(folder, { recursive: true });

const median = (numbers) => numbers.sort((a, b) => a - b)[numbers.length >> 1];
const MB = 1024 * 1024;
const blankStart = median(starts.blank);
const signInStart = median(starts.signIn);
const tabsStart = median(starts.tabs);
const ownTime = (start) => start - blankStart - SPLASH;
const inMB = ([app, blank]) => [app / MB, blank / MB];

/** What was measured, its figure, and what it is compared with. */
const figures = [
  ['Start until the sign-in screen can be touched', 'ms', signInStart, blankStart],
  ['  own time: less the blank start and the splash', 'ms', ownTime(signInStart), blankStart],
  ['  code that runs before', 'KB', signInCode, blankCode],
  ['Start until the tabs can be touched', 'ms', tabsStart, blankStart],
  ['  own time', 'ms', ownTime(tabsStart), blankStart],
  ['  code that runs before', 'KB', tabsCode, blankCode],
  ['Main script of the browser', 'MB', ...inMB(sizes.script)],
  ['Android bundle', 'MB', ...inMB(sizes.android)],
  ['Dispatch with 60 screens and 200 assignments', 'ms', work.dispatch, work.plainDispatch],
  ['Saving 200 assignments', 'ms', work.save, work.plainSave],
  ['  longest step of the script thread', 'ms', work.longestStep],
  ['Saving one of them', 'ms', work.saveOne, work.plainSave],
  ['Loading them', 'ms', work.load, work.plainLoad],
  ['Converting the keys of 1 MB, against parsing it', 'ms', work.convertKeys, work.parse],
];
console.log(`${'app'.padStart(59)}${'blank'.padStart(12)}${'ratio'.padStart(9)}`);
for (const [what, unit, value, blank] of figures) {
  const numbers = [value, blank].filter((number) => number !== undefined);
  const columns = numbers.map((number) => `${Number(number.toPrecision(2))} ${unit}`.padStart(11));
  console.log(what.padEnd(47), ...columns, blank ? (value / blank).toFixed(1).padStart(8) : '');
}

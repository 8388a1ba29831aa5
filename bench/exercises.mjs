import { watchTap } from './inPage.mjs';
import { signIn, slowDown } from './phones.mjs';
import { CLOCKS, ratios, readClocks } from './table.mjs';

const CHOICE = '[role=radio]';
const VERDICT = '[aria-label=Right], [aria-label=Wrong]';

/** In MB, without what has been let go. */
async function readMemory(page) {
  const session = await page.context().newCDPSession(page);
  await session.send('HeapProfiler.collectGarbage');
  const { usedSize } = await session.send('Runtime.getHeapUsage');
  return usedSize / 2 ** 20;
}

/** Taps once, and waits until it has been painted what that leads to. */
async function tap(target, selector) {
  await target.page().evaluate(watchTap, selector);
  await target.click();
  await target.page().evaluate(() => globalThis.painted);
}

/** How long a tap takes on the button of a blank app. */
async function measureButton({ browser, school, pages }) {
  pages.create('button', () => {}, { bundle: 'blank.js' });
  const page = await browser.newPage();
  await page.goto(`${school.url}/button.html`);
  const run = (taps) =>
    pages.trace(async () => {
      for (let i = 0; i < taps; i++) await tap(page.getByRole('button'), '[role=button]');
    });
  const usual = await run(50);
  await slowDown(page, 4);
  const slow = await run(20);
  await page.close();
  return readClocks(usual, slow);
}

/** How long an answer and a homework take to be seen, and what is kept of exercises that have gone. */
export async function measureExercises(bench) {
  const { browser, school, pages, students } = bench;
  const button = await measureButton(bench);
  const page = await signIn(browser, school.url, students.diligent);
  const press = (name) => page.getByRole('button', { name, exact: true }).first().click();
  const opener = (homework) => page.getByText(homework, { exact: true }).locator('../..').getByRole('button');
  const leave = async () => {
    await press('Back');
    await press('Go ahead');
  };
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();

  const open = (times) =>
    pages.trace(async () => {
      for (let i = 0; i < times; i++)
        for (const homework of ['6', '60']) {
          await tap(opener(homework), CHOICE);
          await leave();
        }
    });

  const memory = {};
  const answer = async (homework, count) => {
    await opener(homework).click();
    const readings = await pages.trace(async () => {
      for (let i = 1; i <= count; i++) {
        await page.getByText(`Progress:${i}/`).waitFor();
        await tap(page.getByRole('radio').first(), VERDICT);
        if (i === 10 || i === 100) memory[i] = await readMemory(page);
        if (i < count) await press('Continue');
      }
    });
    await leave();
    return readings;
  };

  const openings = [await open(7)];
  const answers = [await answer('100', 100)];
  await slowDown(page, 4);
  openings.push(await open(3));
  answers.push(await answer('60', 20));
  await page.close();

  const [short, long] = [0, 1].map((odd) =>
    readClocks(...openings.map((readings) => readings.filter((_, i) => i % 2 === odd))),
  );
  const judged = readClocks(...answers);
  return [
    {
      columns: CLOCKS,
      rows: [
        ['From a tap on an answer until it is marked', 'ms', judged, [undefined, undefined, 50]],
        ['  against a button of a blank app', '×', ratios(judged, button), 2],
        ['Opening a homework of 60 exercises', 'ms', long],
        ['  against one of 6', '×', ratios(long, short), 1.2],
      ],
    },
    {
      columns: ['memory', 'after 10'],
      rows: [
        ['After 100 exercises', 'MB', [memory[100], memory[10]]],
        ['  against 10', '×', [memory[100] / memory[10]], 1.1],
      ],
    },
  ];
}

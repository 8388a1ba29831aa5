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

/** Presses for as long as people do, and waits until it has been painted what that leads to. */
async function tap(target, selector) {
  await target.page().evaluate(watchTap, selector);
  await target.click({ delay: 90 });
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

/** So long a finger may wait without anybody noticing, in ms. */
const UNNOTICED = 50;
const ARRIVALS = 5;

/** How long the tab "Homework" hears no finger, in all, while the packages of its homework come onto a new phone. */
async function measureArrival({ browser, school, pages, students }) {
  const arrive = async (rate) => {
    const page = await signIn(browser, school.url, students.mia);
    await slowDown(page, rate);
    const tasks = await pages.traceTasks(async () => {
      await page.evaluate(() => performance.mark('begin'));
      await page.getByRole('tab', { name: 'Homework', exact: true }).click();
      // All four can be begun.
      await page.getByRole('button', { name: 'Start', exact: true, disabled: false }).nth(3).waitFor();
      await page.evaluate(() => new Promise(requestIdleCallback));
      await page.evaluate(() => performance.mark('end'));
    });
    await page.close();
    const sumOf = (clock) =>
      tasks.reduce((sum, { [clock]: length }) => sum + (length > UNNOTICED ? length : 0), 0);
    return { time: sumOf('time'), thread: sumOf('thread') };
  };
  const run = async (rate) => {
    const found = [];
    for (let i = 0; i < ARRIVALS; i++) found.push(await arrive(rate));
    return found;
  };
  return readClocks(await run(1), await run(4));
}

/** How long an answer and a homework take to be seen, and what is kept of exercises that have gone. */
export async function measureExercises(bench) {
  const { browser, school, pages, students } = bench;
  const button = await measureButton(bench);
  const arrival = await measureArrival(bench);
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
        ['"Homework" hears no finger while packages arrive', 'ms', arrival],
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

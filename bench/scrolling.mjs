import { signIn, slowDown } from './phones.mjs';
import { CLOCKS, readClocks } from './table.mjs';

const SCROLLS = 3;

/** Moves the list around an element from its beginning to its end, about as fast as a finger throws it. */
async function scrollThrough(element) {
  const isScrolled = (around) => {
    const { overflowX, overflowY } = getComputedStyle(around);
    return (
      (overflowY === 'auto' && around.scrollHeight > around.clientHeight) ||
      (overflowX === 'auto' && around.scrollWidth > around.clientWidth)
    );
  };
  let list = element;
  while (!isScrolled(list)) list = list.parentElement;
  const frame = () => new Promise((done) => requestAnimationFrame(done));
  list.scrollTo(0, 0);
  for (let i = 0; i < 10; i++) await frame();
  performance.mark('begin');
  for (let frames = 0; frames < 150; frames++) {
    list.scrollBy(60, 60);
    await frame();
  }
  performance.mark('end');
}

/** Of all tasks, by each clock. */
const longestOf = (tasks) => ({
  time: Math.max(...tasks.map(({ time }) => time)),
  thread: Math.max(...tasks.map(({ thread }) => thread)),
});

/** The student goes to each list, and throws it to its end. */
const lists = [
  {
    name: 'a chat of 500 messages',
    async open(page) {
      await page.getByRole('tab', { name: 'Me', exact: true }).click();
      await page.getByRole('button', { name: 'Conversations' }).click();
      await page.getByText('499', { exact: true }).click();
      return page.getByText('498', { exact: true });
    },
  },
  {
    name: 'the rooms',
    async open(page) {
      await page.getByRole('tab', { name: 'Me', exact: true }).click();
      await page.getByRole('button', { name: /Plazzo/ }).click();
      return page.getByRole('button', { name: 'Who speaks faster?' }).first();
    },
  },
  {
    name: 'the words for "yi"',
    async open(page) {
      await page.getByRole('tab', { name: 'Homework', exact: true }).click();
      await page.getByRole('button', { name: 'Start' }).first().click();
      await page.getByPlaceholder('(喜欢)').click();
      await page.keyboard.type('yi');
      return page.getByText('一', { exact: true }).last();
    },
  },
];

/** How long a touch may have to wait while a long list is scrolled. */
export async function measureScrolling({ browser, school, pages, students }) {
  for (let i = 0; i < 500; i++) school.say('student2', 'Mia-Jun', String(i));
  school.assign('blanks');
  const page = await signIn(browser, school.url, students.mia);
  const rows = [];
  for (const { name, open } of lists) {
    await page.goto(school.url);
    const row = await open(page);
    await row.waitFor();
    const scroll = async (rate) => {
      await slowDown(page, rate);
      const found = [];
      for (let i = 0; i < SCROLLS; i++)
        found.push(longestOf(await pages.traceTasks(() => row.evaluate(scrollThrough))));
      await slowDown(page, 1);
      return found;
    };
    const values = readClocks(await scroll(1), await scroll(4));
    rows.push([`Longest step while scrolling ${name}`, 'ms', values, 50]);
  }
  await page.close();
  return [{ columns: CLOCKS, rows }];
}

import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';

import { findInView, usePhone } from './phone';

const phone = usePhone();

async function openExercise(page: Page, type: string, { lesson = '', item = 1 } = {}) {
  await page.goto(`${phone.school.url}/#gallery`);
  await page.reload();
  await page.getByText('Exercises', { exact: true }).click();
  await (lesson ? page.getByText(lesson, { exact: true }).locator('../..') : page)
    .getByText(type, { exact: true })
    .nth(item - 1)
    .click();
}

/** Opens an exercise about an article on a small phone, where its questions have little room. */
async function openBelowArticle(type: string, item = 1) {
  const page = await phone.signIn();
  await page.setViewportSize({ width: 320, height: 568 });
  await openExercise(page, type, { item });
  await page.getByText('Collapse').waitFor();
  return page;
}

test('exercises are heard, answered, judged and shown again', async () => {
  const page = await phone.signIn();
  await openExercise(page, 'E1');
  await page.getByRole('button', { name: 'Play' }).first().click();
  await page.getByText('report {}').waitFor();

  await openExercise(page, 'E2');
  const turnOn = (name: string) => page.getByRole('button', { name, exact: true }).click();
  for (const character of ['我', '喝', '欢', '茶']) await page.getByText(character, { exact: true }).click();
  const wrong = page.getByRole('img', { name: 'Wrong' });
  await wrong.first().waitFor();
  expect(await wrong.count()).toBe(2);

  await turnOn('Review');
  // The cover takes the tap.
  await page.getByText('喝', { exact: true }).first().click({ force: true });
  expect(await wrong.count()).toBe(2);
  await turnOn('Answer');
  await page.getByRole('img', { name: 'Right' }).waitFor();
});

test('first words are put together, repeated and recognised', async () => {
  const page = await phone.signIn();
  const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click();
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page.getByRole('button', { name: 'Start', exact: true }).nth(2).click(); // "First words"

  for (const part of ['h', 'ǎo']) await page.getByText(part, { exact: true }).click();
  await page.getByRole('img', { name: 'Right' }).waitFor();
  await press('Continue');

  await press('Record');
  await page.waitForTimeout(500);
  await page.getByText('Click Wave To End').click();
  await press('My recording');
  // Some tap everything twice.
  await page.getByRole('button', { name: 'Play', exact: true }).dblclick();
  await press('Continue');

  await page.getByRole('radio', { name: 'apple' }).click();
  await press('Continue');
  await press('Play');
  await press('Continue');
  await page.getByText('Study Report').waitFor();
  expect(phone.school.userHomework('student-firstwords')?.endOn).toBeTruthy();
});

test('a word is looked up, then one of its characters, whose strokes draw themselves', async () => {
  const page = await phone.signIn();
  await openExercise(page, 'E1');
  await page.getByRole('button', { name: '喜欢' }).first().click();
  const sheet = page.getByRole('dialog');
  await sheet.getByText('to like', { exact: true }).waitFor();
  await sheet.getByText('欢', { exact: true }).first().click();
  await sheet.getByText('happy(快乐)').waitFor();
  await sheet.locator('iframe').scrollIntoViewIfNeeded();
  const strokes = page.frameLocator('iframe').locator('#grid');
  const draw = () => strokes.evaluate((grid) => grid.innerHTML);
  await strokes.locator('clipPath').first().waitFor({ state: 'attached' });
  const before = await draw();
  await expect.poll(draw).not.toBe(before);
  await page.keyboard.press('Escape');
  await sheet.waitFor({ state: 'detached' });
});

test('a character is written with the finger, and each stroke is judged', async () => {
  const page = await phone.signIn();
  await openExercise(page, 'C1');
  await page.getByRole('button', { name: 'Write' }).click();
  const board = page.frameLocator('iframe').locator('#grid');
  await board.locator('clipPath').first().waitFor({ state: 'attached' });
  const { x, y } = (await board.boundingBox()) ?? expect.fail('There is no board.');
  const write = async (...[start, ...rest]: [[number, number], ...[number, number][]]) => {
    await page.mouse.move(x + start[0], y + start[1]);
    await page.mouse.down();
    for (const [right, down] of rest) await page.mouse.move(x + right, y + down, { steps: 8 });
    await page.mouse.up();
  };
  await write([50, 125], [250, 105]);
  await write([150, 40], [148, 130], [60, 260]);
  expect(await page.getByText('report {}').count()).toBe(0);
  // One that ends outside the board is over, too.
  await write([150, 200], [150, 400]);
  await write([155, 130], [190, 210], [260, 245]);
  await page.getByText('report {}').waitFor();
  await page.getByRole('img', { name: 'Right' }).waitFor();
});

/** Opens a new homework. Gives its first exercise as the school has it. */
async function start(page: Page, lesson: string) {
  phone.school.assign(lesson);
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page.getByRole('button', { name: 'Start' }).first().click();
  return () => phone.school.userHomework(`student-${lesson}`)?.units[0];
}

async function speak(page: Page) {
  await page.getByRole('button', { name: 'Record', exact: true }).click();
  await page.waitForTimeout(500);
  await page.getByText('Click Wave To End').click();
}

/** The school has a recording where the result names one. */
async function expectSound(files: string | null | undefined) {
  const [path] = JSON.parse(files ?? '[]');
  const sound = await fetch(phone.school.url + path.slice(1));
  expect(await sound.text()).toMatch(/^RIFF/);
}

test('a number is written and read aloud: the school has the recording that the result names', async () => {
  const page = await phone.signIn();
  const unit = await start(page, 'questions');
  await page.getByRole('textbox').fill('一十五');
  await page.getByText('15 ——').click();
  await speak(page);
  await expect.poll(() => unit()?.score, { timeout: 30_000 }).toBe(1);
  await expectSound(unit()?.files);
});

test('an answer that is spoken and written leads to the next question, and the school has both', async () => {
  const page = await phone.signIn();
  const unit = await start(page, 'openanswers');
  await speak(page);
  await page.getByText('Please Input').click();
  await page.getByRole('textbox').fill('我喜欢喝水。');
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByText('Progress:2/').waitFor();
  await expect.poll(() => unit()?.answer, { timeout: 30_000 }).toBe('"我喜欢喝水。"');
  await expectSound(unit()?.files);
});

test('a text moves on to its next blank', async () => {
  const page = await phone.signIn();
  await page.setViewportSize({ width: 390, height: 640 });
  await openExercise(page, 'POCA1', { lesson: 'Fill the gaps', item: 2 });
  const isSeen = (part = page.locator('[aria-current=true]')) =>
    part.evaluate((part) => {
      const { x, y, width, height } = part.getBoundingClientRect();
      return part.contains(document.elementFromPoint(x + width / 2, y + height / 2));
    });
  for (const word of ['四', '书', '茶', '鱼', '水']) {
    await expect.poll(() => isSeen()).toBe(true);
    await page.getByRole('button', { name: word, exact: true }).first().click();
  }
  await expect.poll(() => isSeen()).toBe(true);

  // The open picture of an article leaves room for the text.
  await openExercise(page, 'POCC1');
  await page.getByRole('button', { name: 'Collapse' }).waitFor();
  expect(await isSeen()).toBe(true);

  // In a low window it leaves some for the words, too.
  await page.setViewportSize({ width: 480, height: 480 });
  const word = page.getByRole('button', { name: /^\p{Script=Han}+$/u }).first();
  await expect.poll(async () => (await isSeen()) && (await isSeen(word))).toBe(true);
});

test('a film goes on while the phone is turned', async () => {
  const page = await phone.signIn();
  await openExercise(page, 'H1');
  await page.getByRole('button', { name: 'Play', exact: true }).click();
  const isPlaying = () => page.locator('video').evaluate((film: HTMLVideoElement) => !film.paused);
  await expect.poll(isPlaying).toBe(true);
  const fullScreen = page.getByRole('dialog', { name: 'Full screen' });
  await page.setViewportSize({ width: 844, height: 390 });
  await fullScreen.waitFor();
  expect(await isPlaying()).toBe(true);
  await page.setViewportSize({ width: 390, height: 844 });
  await fullScreen.waitFor({ state: 'detached' });
  expect(await isPlaying()).toBe(true);
});

test('after a judgement, what it still lacks is in view, then the next statement, and at last the button', async () => {
  const page = await openBelowArticle('PSCX1', 2);
  const judge = async (name: string, statement: number) =>
    (await findInView(page.getByRole('radio', { name }).nth(statement))).click();
  await judge('A: Right', 0);
  await judge('B: Wrong', 1);
  await (await findInView(page.getByRole('button', { name: 'Please Input' }))).click();
  await page.getByRole('dialog').getByRole('textbox').fill('她七点起床。');
  await page.getByRole('button', { name: 'Send' }).click();
  await judge('A: Right', 2);
  await findInView(page.getByRole('button', { name: 'Submit' }));
});

test('after a choice about an article the next question is in view, and at last the button', async () => {
  const page = await openBelowArticle('POCX2');
  await page.getByRole('radio', { name: '坐地铁' }).click();
  await (await findInView(page.getByRole('checkbox', { name: '看书' }))).click();
  await page.getByRole('radio', { name: '北京' }).click();
  await findInView(page.getByRole('button', { name: 'Submit' }));
});

test('after the last blank about an article the button is in view, and who mends another one stays there', async () => {
  const page = await openBelowArticle('POBX1');
  const first = page.getByRole('textbox').first();
  await first.fill('北京');
  await page.getByRole('textbox').nth(1).fill('七');
  await page.getByRole('button', { name: 'Please Input' }).click();
  await page.getByRole('dialog').getByRole('textbox').fill('看书');
  await page.getByRole('button', { name: 'Send' }).click();
  await findInView(page.getByRole('button', { name: 'Submit' }));
  await first.click();
  await page.waitForTimeout(1000); // until nothing scrolls any more
  await findInView(first);
});

test('who scrolls right after the last blank about an article stays where he has gone', async () => {
  const page = await openBelowArticle('POBX1');
  await page.getByRole('button', { name: 'Please Input' }).click();
  await page.getByRole('dialog').getByRole('textbox').fill('看书');
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByRole('textbox').nth(1).fill('七');
  const first = page.getByRole('textbox').first();
  await first.fill('北京');
  await first.hover();
  await first.press('Enter');
  await page.mouse.wheel(0, -300);
  await page.waitForTimeout(1500); // until nothing scrolls any more
  await findInView(first);
});

test('in a dialogue, what the other one says next is in view with the words for the answer', async () => {
  const page = await phone.signIn();
  await page.setViewportSize({ width: 320, height: 480 });
  await openExercise(page, 'F1');
  const find = (name: string) => page.getByRole('button', { name, exact: true }).last();
  for (const word of ['我', '要', '三', '个', '苹 果', '。']) await find(word).click();
  await findInView(find('再 见'));
  await page.waitForTimeout(500); // until nothing scrolls any more
  for (const word of ['六', '谢 谢', '再 见']) await findInView(find(word));
});

import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();
const LESSON = 'student-sentences';
const RESULT = '/mobile/homework/unit/updateunitresult';

const units = () => phone.school.userHomework(LESSON)?.units ?? [];
const sentUnits = () => phone.school.received(RESULT).map(({ fields }) => fields.userHomeworkUnitId);
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).first().click();

/** Does one exercise after the other, each as its kind wants it. */
const exercises = [
  (page: Page) => press(page, 'Play'),
  async (page: Page) => {
    for (const character of ['我', '喜', '喝', '茶'])
      await page.getByText(character, { exact: true }).click();
  },
  (page: Page) => page.getByLabel('Gap').first().click(),
  (page: Page) => page.getByLabel('Gap').first().click(),
];

/** The row of the homework in the list, whose button opens it. */
async function openLesson(page: Page) {
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page
    .getByRole('button', { name: /Start|Continue/ })
    .last()
    .click();
}

async function answer(page: Page, number: number) {
  await page.getByText(`Progress:${number}/4`).waitFor();
  await exercises[number - 1]?.(page);
  await press(page, 'Continue');
}

beforeEach(() => phone.school.reset());

test('a homework is done from the first exercise to the study report, with a pause', async () => {
  const page = await phone.signIn();
  await openLesson(page);
  await answer(page, 1);
  await answer(page, 2);
  await page.getByText('Progress:3/4').waitFor();
  await press(page, 'Back');
  await page.getByText('You have finished 2 question(s), 50% finished.', { exact: false }).waitFor();
  await press(page, 'Go ahead');

  await openLesson(page);
  await answer(page, 3);
  await answer(page, 4);
  await page.getByText('Study Report').waitFor();
  await page.getByText('Number of questions: 4').waitFor();
  expect(phone.school.userHomework(LESSON)?.endOn).toBeTruthy();
  await press(page, 'Complete');
  await page.getByText('First words', { exact: true }).waitFor();
  await page.getByRole('tab', { name: 'History', exact: true }).click();
  await page.getByText('Words and sentences', { exact: true }).click();
  await page.getByText('Accuracy', { exact: true }).waitFor();
});

test('what is done without a network arrives once, as soon as there is one', async () => {
  const page = await phone.signIn();
  await openLesson(page);
  await answer(page, 1);
  await page.getByText('Progress:2/4').waitFor();
  await page.context().setOffline(true);
  for (const number of [2, 3, 4]) await answer(page, number);
  await page
    .getByText('we will submit your homework when network become available', { exact: false })
    .waitFor();
  expect(phone.school.userHomework(LESSON)?.endOn).toBe(null);

  await page.context().setOffline(false);
  await expect.poll(() => phone.school.userHomework(LESSON)?.endOn, { timeout: 15_000 }).toBeTruthy();
  expect(sentUnits()).toEqual(units().map(({ userHomeworkUnitId }) => userHomeworkUnitId));
});

test('a homework arrives also from a phone whose store is damaged', async () => {
  const page = await phone.start();
  await page.addInitScript(() => {
    const { get } = IDBObjectStore.prototype;
    IDBObjectStore.prototype.get = function (key) {
      if (this.name === 'texts') throw new Error('The store is damaged.');
      return get.call(this, key);
    };
  });
  await page.reload();
  await phone.enter(page);
  await openLesson(page);
  for (const number of [1, 2, 3, 4]) await answer(page, number);
  await page.getByText('Number of questions: 4').waitFor();
  expect(phone.school.userHomework(LESSON)?.endOn).toBeTruthy();
});

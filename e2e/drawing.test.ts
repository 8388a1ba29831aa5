import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';

import { findInView, usePhone } from './phone';

const phone = usePhone();

/** Draws a line on the page that is opening, and saves. */
async function draw(page: Page, end = 300) {
  const paper = page.getByRole('dialog').locator('svg');
  const { x, y } = (await paper.boundingBox()) ?? { x: 0, y: 0 };
  const stroke = async () => {
    await page.mouse.move(x + 50, y + 50);
    await page.mouse.down();
    await page.mouse.move(x + end, y + 300, { steps: 5 });
    await page.mouse.up();
    return paper.locator('path').count();
  };
  await expect.poll(stroke).toBeGreaterThan(0);
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

test('a drawing is saved, shown again, drawn anew and removed', async () => {
  const page = await phone.signIn();
  await page.goto(`${phone.school.url}/#gallery`);
  await page.reload();
  await page.getByText('Blanks', { exact: true }).click();
  await page.getByRole('button', { name: 'Hand Write' }).first().click();
  await draw(page);

  const answer = page.getByText('@files@');
  const first = await answer.textContent();
  await page.getByRole('button', { name: 'Open again' }).click();
  const drawing = page.getByRole('button', { name: 'Draw again' });
  const picture = drawing.locator('img');
  expect(await picture.evaluate((img: HTMLImageElement) => img.naturalWidth)).toBe(200);

  await drawing.click();
  await draw(page);
  await expect.poll(() => answer.textContent()).not.toBe(first);
  expect(await drawing.count()).toBe(1);
  await page.getByRole('button', { name: 'Remove the drawing' }).click();
  expect(await drawing.count()).toBe(0);
});

/** Opens the first exercise of a lesson. */
async function begin(lesson: string) {
  const page = await phone.signIn();
  phone.school.assign(lesson);
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page.getByRole('button', { name: 'Start' }).first().click();
  return page;
}

test('a blank is written by hand, and the school holds the picture where the answer says', async () => {
  const page = await begin('articleanswers');
  await page.getByRole('button', { name: 'Hand Write' }).click();
  await draw(page);
  await page.getByRole('textbox').fill('地铁');
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();
  await page.getByText('Progress:2/12').waitFor();

  const unit = () => phone.school.userHomework('student-articleanswers')?.units[0];
  await expect.poll(() => unit()?.answer, { timeout: 30_000 }).toContain('@files@');
  const path = /@files@~([^"]+)/.exec(unit()?.answer ?? '')?.[1];
  const picture = async () => (await fetch(`${phone.school.url}${path}`)).text();
  await expect.poll(picture, { timeout: 30_000 }).toContain('PNG');
});

test('a picture is drawn on twice, and the school has the second drawing', async () => {
  const page = await begin('drawing');
  const place = page.getByRole('button', { name: 'Picture 1' });
  const drawing = place.locator('img[src^="data:"]');
  const drawn: (string | null)[] = [];
  for (const end of [300, 100]) {
    await place.click();
    await draw(page, end);
    drawn.push(await drawing.getAttribute('src'));
  }
  await page.getByRole('button', { name: 'Submit' }).click();
  await page.getByRole('button', { name: 'Continue' }).click();

  const stored = async () => {
    const [path] = JSON.parse(phone.school.userHomework('student-drawing')?.units[0]?.answer ?? '[""]');
    const file = await fetch(phone.school.url + path.slice(1));
    return `data:image/png;base64,${Buffer.from(await file.arrayBuffer()).toString('base64')}`;
  };
  await expect.poll(stored, { timeout: 30_000 }).toBe(drawn[1]);
  expect(drawn[0]).not.toBe(drawn[1]);
});

test('below an article, what is to be drawn next is in view, and then the button', async () => {
  const page = await phone.signIn();
  await page.setViewportSize({ width: 320, height: 568 });
  await page.goto(`${phone.school.url}/#gallery`);
  await page.reload();
  await page.getByText('Exercises', { exact: true }).click();
  await page.getByText('PSLX1', { exact: true }).first().click();
  await page.getByText('Collapse').waitFor();
  const find = (name: string) => findInView(page.getByRole('button', { name, exact: true }));
  for (const place of ['书 1', '书 2', '茶 1', '茶 2']) {
    await (await find(place)).click();
    await draw(page, 200);
  }
  await find('Submit');
});

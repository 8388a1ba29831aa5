import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

/** Draws on the page that is opening, and saves. */
async function draw(page: Page) {
  const paper = page.getByRole('dialog').locator('svg');
  const { x, y } = (await paper.boundingBox()) ?? { x: 0, y: 0 };
  const stroke = async () => {
    await page.mouse.move(x + 50, y + 50);
    await page.mouse.down();
    await page.mouse.move(x + 300, y + 300, { steps: 5 });
    await page.mouse.up();
    return paper.locator('path').count();
  };
  await expect.poll(stroke).toBeGreaterThan(0);
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
}

test('a drawing is saved, shown again and drawn anew', async () => {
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
});

test('a blank is written by hand, and the school holds the picture where the answer says', async () => {
  const page = await phone.signIn();
  phone.school.assign('articleanswers');
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page.getByRole('button', { name: 'Start' }).first().click();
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

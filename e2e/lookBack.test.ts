import type { Page } from 'playwright-core';
import { beforeEach, expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();
beforeEach(() => phone.school.reset());

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();

test('a student reads and hears what her teacher replied, and no reply waits any more', async () => {
  const page = await phone.signIn();
  await page.getByText('Total 1 replies to be viewed').click();
  await page.getByText('Score: 86').waitFor();
  await page.getByRole('img', { name: 'HandWrite Comments' }).waitFor();
  await press(page, 'Text Comments');
  await page.getByText('A good answer!', { exact: false }).waitFor();
  await page.keyboard.press('Escape');
  // It is short: a busy computer could look too late.
  const sounds = page.getByRole('button', { name: 'Stop Play' }).waitFor();
  await press(page, 'Audio Comments');
  await sounds;
  await page.getByRole('button', { name: 'Audio Comments' }).waitFor();
  await press(page, 'Back');
  await page.getByText('No new reply').waitFor();
  expect(phone.school.received('/mobile/homework/unit/replyunit')).toHaveLength(1);
});

test('what went wrong is done once more, and gone', async () => {
  const page = await phone.signIn();
  await page.getByText('Total 2 wrong questions to review').click();
  for (const word of ['鱼', '茶']) await page.getByText(word, { exact: true }).first().click();
  await press(page, 'Submit');
  await press(page, 'Continue');
  await page.getByText('Progress:2/2').waitFor();
  await page.getByRole('radio').first().click();
  await press(page, 'Continue');
  await page.getByText('You have completed all the review questions', { exact: false }).waitFor();
  await press(page, 'Complete');
  await page.getByText('No new review').waitFor();
});

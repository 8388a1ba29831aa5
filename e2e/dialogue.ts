import type { Page } from 'playwright-core';

export const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

export async function openHomework(page: Page, name: string) {
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  const row = page.locator('div', { hasText: name }).filter({ has: page.getByRole('button') });
  await row.last().getByRole('button').click();
  await press(page, 'Start');
}

/** Says the next line when it is the student's turn. */
export async function speak(page: Page) {
  await page.waitForTimeout(500); // The second of two quick taps doesn't count.
  await page.getByRole('dialog').getByRole('button', { name: 'Record', disabled: false }).click();
  await page.getByText('Click stop recording').click();
}

import { test } from 'vitest';

import { untilKept, usePhone } from './phone';

const phone = usePhone();

test('who starts the app while the school is out of reach does the homework on the phone', async () => {
  const page = await phone.signIn();
  const press = (name: string) => page.getByRole('button', { name }).last().click();
  await page.getByText('My family').waitFor();
  await page.getByText('Loading').waitFor({ state: 'hidden' });
  await untilKept(page, 'OFFLINE_STORAGE_KEY', 'My family');

  phone.school.stop();
  await page.reload();
  await press('Go Offline');
  await press('View Homework Data');
  await press('Start');
  await page.getByText('Progress:1/').waitFor();

  await press('Back');
  await press('Go ahead');
  await press('Back');
  await page.context().setOffline(true);
  phone.school.restart();
  await page.context().setOffline(false);
  await press('Go Back To Online Mode');
  await page.getByRole('tablist').waitFor();
});

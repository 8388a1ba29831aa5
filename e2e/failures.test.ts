import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('whatever fails is explained, and a way leads on', async () => {
  const page = await phone.signIn();
  await page.goto(`${phone.school.url}/?#gallery`);
  await page.getByText('A sample screen').click();
  await page.getByText('你好！').waitFor();

  phone.school.stop();
  await page.getByText('Load again').click();
  await page.getByText('Page load failed. Reason: Server not available Code: -101').waitFor();
  phone.school.restart();
  await page.getByRole('button', { name: 'Reload' }).click();

  await page.getByText('A step that is refused').click();
  await page.getByText('There is no /sandbox/nowhere.').waitFor();

  await page.getByText('While drawing').click();
  await page.getByText("Oops! Sorry, There's an error").waitFor();
  await page.getByText('Refuse', { exact: true }).click();
  await page.getByRole('tablist').waitFor();
  await expect.poll(() => phone.school.received('/web/admin/error/details/add').length).toBe(1);
});

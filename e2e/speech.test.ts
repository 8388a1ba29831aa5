import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('a student speaks, hears it again and is understood, with a network or when there is one again', async () => {
  const page = await phone.signIn();
  await page.goto(`${phone.school.url}/#gallery`);
  await page.reload();
  await page.getByText('Microphone', { exact: true }).click();
  const record = page.getByRole('button', { name: 'Record', exact: true }).first();
  // Some tap everything twice.
  const speak = async () => {
    await record.dblclick();
    await page.waitForTimeout(500);
    await page.getByText('click wave to stop recording').dblclick();
  };

  phone.school.hear('我喜欢喝水');
  await speak();
  await page.getByText('80', { exact: true }).last().waitFor();
  await page.getByRole('button', { name: 'My recording' }).first().click();
  await page.getByRole('button', { name: 'Stop', exact: true }).waitFor();
  // It has come to its end by itself.
  await expect.poll(() => record.isEnabled()).toBe(true);

  phone.school.hear('我喜欢喝茶');
  await page.context().setOffline(true);
  await speak();
  await page.getByText('It is kept until there is a network again.').waitFor();
  expect(phone.school.received('/stream/v1/asr')).toHaveLength(1);
  await page.context().setOffline(false);
  await page.getByText('All of it was right.').waitFor();
});

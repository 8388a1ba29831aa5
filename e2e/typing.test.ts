import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('pinyin becomes Chinese in a field, at the lower edge of the screen, and in the answer sheet', async () => {
  const page = await phone.signIn();
  await page.goto(`${phone.school.url}/#gallery`);
  await page.reload();
  await page.getByText('Typing', { exact: true }).click();
  const word = (text: string) => page.getByText(text, { exact: true }).first();

  const field = page.getByPlaceholder('Held by its owner');
  await field.click();
  await page.keyboard.type('nihao');
  await word('你好').click();
  // The focus has stayed where it was.
  await page.keyboard.type('!');
  expect(await field.inputValue()).toBe('你好!');

  const last = page.getByPlaceholder('At the lower edge');
  await last.click();
  await word('Radical').click();
  const bottomOf = async (found: typeof last) => {
    const { y, height } = (await found.boundingBox()) ?? { y: 0, height: 0 };
    return y + height;
  };
  await expect
    .poll(() => bottomOf(last), { timeout: 30_000 })
    .toBeLessThan((await word('Radical').boundingBox())?.y ?? 0);
  await word('氵').click();
  expect(await last.inputValue()).toBe('氵');

  await page.getByText('Please Input').click();
  await page.getByRole('dialog').getByRole('textbox').and(page.locator(':focus')).waitFor();
  await page.keyboard.type('xiexie');
  await word('谢谢').click();
  await page.getByRole('button', { name: 'Send' }).click();
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: '谢谢' }).waitFor();
});

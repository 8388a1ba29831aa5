import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('a sentence is completed in pinyin: the phrase that is missing is named, and with it the next exercise comes', async () => {
  const page = await phone.signIn();
  phone.school.assign('blanks');
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page.getByRole('button', { name: 'Start' }).first().click();
  const blank = page.getByPlaceholder('(喜欢)');
  const typeIn = async (pinyin: string, chinese: string) => {
    await blank.click();
    await page.keyboard.press('ControlOrMeta+A');
    await page.keyboard.type(pinyin);
    await page.getByText(chinese, { exact: true }).last().click();
    expect(await blank.inputValue()).toBe(chinese);
  };
  await typeIn('xiexie', '谢谢');
  // Choosing a word doesn't leave the blank.
  const missing = page.getByText("Your answer must contain the phrase '喜欢'.");
  expect(await missing.count()).toBe(0);
  await page.getByText('Use the phrases').click();
  await missing.waitFor();

  await typeIn('xihuan', '喜欢');
  await page.getByText('Use the phrases').click();
  await page.getByText('Continue').click();
  await page.getByPlaceholder('(很好)').waitFor();
});

import type { Locator } from 'playwright-core';
import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

async function openFields() {
  const page = await phone.signIn();
  // Who types before the dictionary has come.
  await page.route('**/dictionary-*', (route) => route.abort());
  await page.goto(`${phone.school.url}/#gallery`);
  await page.reload();
  await page.getByText('Typing', { exact: true }).click();
  const word = (text: string) => page.getByText(text, { exact: true }).first();
  const openSheet = async () => {
    await page.getByText('Please Input').click();
    const answer = page.getByRole('dialog').getByRole('textbox');
    await answer.and(page.locator(':focus')).waitFor();
    return answer;
  };
  return { page, word, openSheet };
}

test('pinyin becomes Chinese in a field, at the lower edge of the screen, and in the answer sheet', async () => {
  const { page, word, openSheet } = await openFields();
  const bottomOf = async (found: Locator) => {
    const { y, height } = (await found.boundingBox()) ?? { y: 0, height: 0 };
    return y + height;
  };
  /** Phones scroll even a pixel that is out of sight: the whole page would go up with each word. */
  const pick = async (text: string) => {
    const offered = page.getByRole('button', { name: text, exact: true });
    expect(await bottomOf(offered)).toBeLessThanOrEqual(844);
    await offered.click();
  };

  const field = page.getByPlaceholder('Held by its owner');
  await field.click();
  await page.keyboard.type('nihao');
  await page.getByRole('progressbar').waitFor();
  await page.unroute('**/dictionary-*');
  // Nobody types on: it comes by itself.
  await word('你好').click();
  // The focus has stayed where it was.
  await page.keyboard.type('!');
  expect(await field.inputValue()).toBe('你好!');
  await pick('！');
  expect(await field.inputValue()).toBe('你好！');

  const last = page.getByPlaceholder('At the lower edge');
  await last.click();
  await word('Radical').click();
  await expect
    .poll(() => bottomOf(last), { timeout: 30_000 })
    .toBeLessThan((await word('Radical').boundingBox())?.y ?? 0);
  await word('氵').click();
  expect(await last.inputValue()).toBe('氵');

  await openSheet();
  await page.keyboard.type('xie xie ');
  await word('谢谢').waitFor();
  // Half-typed pinyin isn't sent.
  await page.keyboard.press('Enter');
  await pick('谢谢');
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
  await page.getByRole('button', { name: '谢谢' }).waitFor();
});

test('with keys alone words are picked, too, and Tab leads on', async () => {
  const { page, word } = await openFields();
  await page.unroute('**/dictionary-*');
  const field = page.getByPlaceholder('Held by its owner');
  await field.click();
  await page.keyboard.type('tahenmang.');
  await word('她很忙。').waitFor();
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  await press('Tab', 'ArrowRight', 'Enter');
  expect(await field.inputValue()).toBe('她很忙。');
  await page.keyboard.type('wo');
  await word('我').waitFor();
  await press('Tab', 'Tab');
  await page.keyboard.type('ai');
  expect(await page.getByPlaceholder('Holds its text itself').inputValue()).toMatch(/ai$/);
  expect(await field.inputValue()).toBe('她很忙。wo');

  // The words themselves are what follows the last field.
  await page.getByPlaceholder('At the lower edge').click();
  await page.keyboard.type('cha');
  await word('茶').waitFor();
  await press('Tab', 'Tab');
  await word('茶').waitFor({ state: 'detached' });
});

test('a Chinese input method writes into the middle of an answer', async () => {
  const { page, openSheet } = await openFields();
  const answer = await openSheet();
  await page.keyboard.insertText('每天。');
  await page.keyboard.press('ArrowLeft');
  const method = await page.context().newCDPSession(page);
  for (const text of ['w', 'wo', 'wo h', 'wo he', 'wo he c', 'wo he cha']) {
    await method.send('Input.imeSetComposition', {
      text,
      selectionStart: text.length,
      selectionEnd: text.length,
    });
    expect(await answer.inputValue()).toBe(`每天${text}。`);
  }
  await method.send('Input.insertText', { text: '我喝茶' });
  await page.keyboard.type('!');
  expect(await answer.inputValue()).toBe('每天我喝茶!。');
});

import type { Page } from 'playwright-core';
import { test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

/** Waits until so many people are seen, moving. */
const sees = (page: Page, people: number) =>
  page.waitForFunction(
    (count) =>
      [...document.querySelectorAll('video')].filter((each) => each.currentTime > 0).length === count,
    people,
  );

test('two students meet in a room, until its owner wants to be alone', async () => {
  const [mia, jun] = await Promise.all([phone.signIn(), phone.signIn('zh-CN')]);
  await jun.getByRole('tab', { name: '我的', exact: true }).click();
  await jun.getByRole('button', { name: /Plazzo/ }).click();
  await jun.getByRole('button', { name: 'Jun 的小屋' }).first().click();
  // He sits down by himself, and tries his camera.
  await sees(jun, 1);
  await jun.getByRole('button', { name: '确定' }).click();
  await jun.getByRole('button', { name: '房间设置' }).waitFor();

  await mia.goto(`${phone.school.url}/CallUpApp.aspx?callUpApp=4&action=joinroom&roomno=1015`);
  await mia.getByPlaceholder('Say a few words~').fill('你好！');
  await mia.getByRole('button', { name: 'Send' }).click();

  await sees(mia, 1);
  await mia.getByRole('button', { name: 'Up Mic' }).first().click();
  await mia.getByRole('button', { name: 'OK' }).click();
  await sees(jun, 2);
  await mia.getByRole('switch', { name: 'Enable Video', disabled: false }).click();
  await sees(jun, 1);

  const chat = jun.frameLocator('iframe');
  await chat.getByText('你好！').waitFor();
  await chat.getByText('Mia Berg:').click();
  await jun.getByRole('menuitem', { name: '拉黑' }).click();
  await jun.getByRole('button', { name: '确定' }).click();
  await chat.getByText('被踢出房间').waitFor();
  await mia.getByText('You are added to blacklist').waitFor();
  await mia.getByRole('button', { name: 'Create Room' }).waitFor();
});

test('a student speaks a dialogue against somebody else, and learns what it has cost', async () => {
  const page = await phone.signIn();
  phone.school.shortenBattles();
  // In place of 你要什么？
  phone.school.hear('你要');
  await page.goto(`${phone.school.url}/CallUpApp.aspx?callUpApp=4&action=joinroom&roomno=1008`);
  await page.getByRole('button', { name: 'Launch PK' }).click();
  await page.getByText('-50').waitFor();
  await page.getByRole('tab', { name: 'Ada Errors' }).click();
  await page.getByText('Perfect', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Go Back Room' }).click();
  await page.getByRole('button', { name: 'Launch PK' }).waitFor();
});

import type { Page } from 'playwright-core';
import { test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

/** Opens the link by which people invite each other. */
const enterRoom = (page: Page) =>
  page.evaluate(() => {
    const detail = `${location.origin}/CallUpApp.aspx?callUpApp=4&action=joinroom&roomno=1015`;
    dispatchEvent(new CustomEvent('platform.link', { detail }));
  });

/** Waits until so many people are seen, moving. */
const sees = (page: Page, people: number) =>
  page.waitForFunction(
    (count) =>
      [...document.querySelectorAll('video')].filter((each) => each.currentTime > 0).length === count,
    people,
  );

test('two students meet in a room, until its owner wants to be alone', async () => {
  const [mia, jun] = await Promise.all([phone.signIn(), phone.signIn('zh-CN')]);
  // It is his room: he sits down by himself, and tries his camera.
  await enterRoom(jun);
  await jun.getByRole('button', { name: '确定' }).click();

  await enterRoom(mia);
  await mia.getByRole('button', { name: 'Up Mic' }).first().click();
  await mia.getByRole('button', { name: 'OK' }).click();
  await Promise.all([sees(mia, 2), sees(jun, 2)]);
  await mia.getByRole('switch', { name: 'Enable Video', disabled: false }).click();
  await sees(jun, 1);

  const chat = jun.frameLocator('iframe');
  await mia.getByPlaceholder('Say a few words~').fill('你好！');
  await mia.keyboard.press('Enter');
  await chat.getByText('你好！').waitFor();
  await mia.keyboard.type('Hi!');
  await mia.getByRole('button', { name: 'Send' }).click();
  await chat.getByText('Hi!').waitFor();
  await chat.getByText('Mia Berg:').last().click();
  await jun.getByRole('menuitem', { name: '拉黑' }).click();
  await jun.getByRole('button', { name: '确定' }).click();
  await mia.getByText('You are added to blacklist').waitFor();
  await chat.getByText('被踢出房间').waitFor();
});

test('a student speaks a dialogue against somebody else, and learns what it has cost', async () => {
  const page = await phone.signIn();
  phone.school.shortenBattles();
  // In place of 你要什么？
  phone.school.hear('你要');
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByRole('button', { name: /Plazzo/ }).click();
  // The room's card leads in up to its corner, where its kind stands.
  const corner = { position: { x: 345, y: 10 } };
  await page.getByRole('button', { name: 'Who speaks faster?' }).first().click(corner);
  await page.getByRole('button', { name: 'Launch PK' }).click();
  await page.getByText('-50').waitFor();
  await page.getByRole('tab', { name: 'Ada Errors' }).click();
  await page.getByText('Perfect', { exact: true }).waitFor();
  await page.getByRole('button', { name: 'Go Back Room' }).click();
  await page.getByRole('button', { name: 'Launch PK' }).waitFor();
});

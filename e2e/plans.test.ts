import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('a student plans to study, sets a prize for it, and gives both up again', async () => {
  const page = await phone.signIn('zh-CN');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const choose = (name: string) => page.getByRole('radio', { name, exact: true }).click();
  await page.getByRole('tab', { name: '我的', exact: true }).click();
  await page.getByText('学习计划', { exact: true }).click();
  await button('添加学习计划').click();
  // What is still missing is said below each question. The form stays where it is.
  const heightOfForm = async () => (await page.getByText('每周：', { exact: true }).boundingBox())?.y;
  const height = await heightOfForm();
  await button('保存').click();
  await page.getByRole('alert').first().waitFor();
  expect(await heightOfForm()).toBe(height);
  await choose('5次');
  await choose('20分钟');
  await choose('一天的开始');
  await button('保存').click();
  await page.getByText('每周20分钟5次').waitFor();

  await button('制定奖励计划').click();
  await choose('每月');
  await choose('从下周开始');
  await page.getByLabel('奖品').fill('风筝');
  await button('保存').click();
  await page.getByText('每月', { exact: true }).waitFor();
  await button('删除').click();
  await page.getByText('每月', { exact: true }).waitFor({ state: 'detached' });

  // The saved form doesn't come back.
  await page.goBack();
  await page.getByText('每周20分钟5次').waitFor();
  await button('删除').click();
  await page.getByText('每周20分钟5次').waitFor({ state: 'detached' });
});

test('a student sees by months what was studied since a day', async () => {
  const page = await phone.signIn();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText('My Stats').click();
  await page.getByRole('radio', { name: 'Month' }).click();
  await page.getByLabel('Start Date').fill('2026-01-31');
  await page.getByLabel('End Date').fill('2026-03-01');
  await page.getByRole('button', { name: 'Apply' }).click();
  await page.getByRole('img', { name: /^2026\/01: \w+, 2026\/02: \w+, 2026\/03: \w+s$/ }).waitFor();
});

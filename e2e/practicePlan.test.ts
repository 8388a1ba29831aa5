import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('a student makes a first plan for speaking, and raises its score', async () => {
  const page = await phone.signIn('zh-CN');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await page.getByRole('tab', { name: '我的', exact: true }).click();
  await page.getByText('Parlova', { exact: true }).click();
  await press('选择汉语等级');
  await page.getByRole('radio', { name: '口语二' }).click();
  await press('确认');
  await press('制定学习计划');
  await page.getByRole('radio', { name: '每周3次' }).click();
  const dialog = page.getByRole('dialog');
  for (const day of ['星期一', '星期三', '星期五']) await dialog.getByText(day).click();
  await dialog.getByText('确定').click();
  await dialog.waitFor({ state: 'hidden' });
  await press('添加邮箱');
  await dialog.getByRole('textbox').fill('mum@home.test');
  await dialog.getByText('确定').click();
  await dialog.waitFor({ state: 'hidden' });
  await press('确定');
  await page.getByText('每周3次 (周').waitFor();

  await press('设置');
  await page.getByText('最低复习分数', { exact: true }).click();
  await dialog.getByText('90').click();
  await dialog.getByText('完成').click();
  await page.getByText('我的复习 (最低复习分数90分)').waitFor();
  const saved = phone.school.received('/mobile/parlova/default/saveplan').map(({ fields }) => fields);
  expect(saved).toMatchObject([
    { courseId: 'speaking2', daysInWeek: 42, reportEmail: 'mum@home.test' },
    { courseId: 'speaking2', daysInWeek: 42, reportEmail: 'mum@home.test', passingScore: 90 },
  ]);
});

test('a study of the plan is spoken to its end, and the plan shows one more', async () => {
  const page = await phone.signIn();
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  const speak = async () => {
    await press('Record');
    await page.getByText('click wave to stop recording').click();
  };
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText('Parlova', { exact: true }).click();
  const heightOf = async (name: string) =>
    (await page.getByRole('button', { name, exact: true }).last().boundingBox())?.y;
  phone.school.hear('妈妈喜欢鱼');
  await press('Start');
  await speak();
  const height = await heightOf('Next');
  await press('Next');
  phone.school.hear('太阳');
  await speak();
  await expect.poll(() => heightOf('Continue')).toBe(height);
  await press('Continue');
  await page.getByText('You have completed today').waitFor();
  await press('Complete');
  await page.getByText('30', { exact: true }).waitFor();
});

import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('a student plans to study, takes a book and does its first task: a star lights up', async () => {
  const page = await phone.signIn('zh-CN');
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  await page.getByRole('tab', { name: '我的', exact: true }).click();
  await page.getByText('开始学习', { exact: true }).click();
  for (const choice of ['5次', '20分钟', '一天的开始'])
    await page.getByRole('radio', { name: choice, exact: true }).click();
  await press('保存');
  await page.getByRole('img', { name: '0 / 5' }).waitFor();

  await press('I Choose Book First');
  await page.getByText('去买东西', { exact: true }).click();
  await press('Add Study Task');
  await page.getByText('1 / 1', { exact: true }).waitFor();
  for (const word of ['我', '要', '三', '个', '苹']) await page.getByRole('button', { name: word }).click();
  await press('继续');
  await page.getByText('学习任务到此结束！！！').waitFor();
  await press('确认');

  await press('Add Study Task');
  await press('重新选择一本书');
  await press('返回');
  await page.getByRole('img', { name: '1 / 5' }).waitFor();
  expect(await page.getByText('去买东西 (1/1)').isVisible()).toBe(true);
});

test('a student takes the level test up to the books, then does once more what went wrong', async () => {
  const page = await phone.signIn();
  const press = (name: string) => page.getByRole('button', { name, exact: true }).click();
  const choose = (name: string) => page.getByRole('radio', { name }).click();
  const order = async (...words: string[]) => {
    for (const word of words) await page.getByRole('button', { name: word }).click();
  };
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText('Start Learning', { exact: true }).click();
  await press('重测汉语等级');
  for (const step of ['I Have Some Basics', 'Start Test', 'Start Immediately']) await press(step);

  await order('我', '要', '三', '个', '苹');
  await press('Continue');
  await choose('apple');
  await press('Continue');
  await order('妈', '喜', '鱼');
  await press('Continue');
  await choose('book');
  await press('Continue');
  await page.getByText('5 / 5', { exact: true }).waitFor();
  await choose('坐地铁');
  await choose('教中文');
  await press('Submit');
  await press('Continue');
  // Three right, one wrong, one half right.
  await page.getByText('3.5', { exact: true }).waitFor();
  await press('Next');
  await page.getByText('Going shopping', { exact: true }).waitFor();

  await press('Back');
  await page.getByText('Review', { exact: true }).click();
  await page.getByText('Recently to be reviewed 3').waitFor();
  await press('Start Review');
  await order('妈', '喜', '鱼');
  await press('Back');
  await press('Yes');
  await page.getByText('The correct rate is 100%').waitFor();
  await press('Accomplish');
  await page.getByText('Review', { exact: true }).click();
  await page.getByText('Recently to be reviewed 2').waitFor();
});

test('a student finds an exercise among the courses and tries it until it is right', async () => {
  const page = await phone.signIn();
  const press = (name: string | RegExp) => page.getByRole('button', { name }).click();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText('Start Learning', { exact: true }).click();
  for (const name of ['测试专用', 'Going shopping', 'Three apples', 'E2']) await press(name);
  const order = async (...words: string[]) => {
    for (const word of words) await press(word);
  };
  await order('苹', '我', '要', '三', '个');
  await page.getByText('is not right. Please try again!').waitFor();
  await press('Ok');
  await order('苹', '我', '要', '三', '个');
  await order('我', '要', '三', '个', '苹');
  await page.getByText('Your answer is right.').waitFor();
});

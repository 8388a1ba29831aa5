import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('a student takes another name, password and language, and finds them after signing in again', async () => {
  const page = await phone.signIn();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText('Account Settings').click();
  const name = page.getByLabel('Name', { exact: true });
  await name.fill('Mia Sophie');
  await name.press('Enter');
  await page.getByText('Successfully changed name!').waitFor();

  await page.getByText('Change Password').click();
  await page.getByPlaceholder('Old Password').fill('student1');
  await page.getByPlaceholder('New Password').fill('better26');
  await page.getByPlaceholder('Re-enter Password').fill('better26');
  await page.getByRole('button', { name: 'Save' }).click();
  await page.getByText('Successfully changed password!').waitFor();

  // The settings come back by themselves.
  await name.waitFor();
  await page.getByRole('button', { name: 'Back', exact: true }).click();
  await page.getByRole('heading', { name: 'Mia Sophie Berg' }).waitFor();
  await page.getByText('Language', { exact: true }).click();
  await page.getByText('简体中文').click();
  await page.getByText('Save', { exact: true }).click();
  await page.getByText('设置成功!').waitFor();
  await page.reload();
  await page.getByRole('tab', { name: '我的', exact: true }).click();
  await page.getByText('账户设置').click();
  await page.getByText('退出登录').click();

  await page.getByText('同意', { exact: true }).click();
  await page.getByPlaceholder('请输入邮箱').fill('student@tovira.test');
  await page.getByPlaceholder('请输入密码').fill('better26');
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await page.getByRole('tab', { name: '我的', exact: true }).click();
  await page.getByRole('heading', { name: 'Mia Sophie Berg' }).waitFor();
  expect(phone.school.received('/mobile/me/usersetting/changename')).toHaveLength(1);
});

test('how hard speaking shall be is kept without a network, and reaches the service with it', async () => {
  const page = await phone.signIn('zh-CN');
  await page.getByRole('tab', { name: '我的', exact: true }).click();
  const open = () => page.getByText('录音难度系数设置').click();
  const continuous = page.getByRole('switch', { name: '连续录音' });
  await open();
  await continuous.waitFor();
  await page.context().setOffline(true);
  await continuous.click();
  await page.getByText('保存', { exact: true }).click();
  await open();
  await page.getByRole('switch', { name: '连续录音', checked: true }).waitFor();

  await page.context().setOffline(false);
  const sent = () => phone.school.received('/mobile/me/usersetting/setrecordconfig');
  await expect
    .poll(() => sent().map(({ fields }) => fields.continuousPlay), { timeout: 10_000 })
    .toEqual([1]);
});

test('an answer that comes late holds at once, and leads nobody out of the chat that lies over it', async () => {
  const { school } = phone;
  school.reset();
  const page = await phone.signIn();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await page.getByText('Language', { exact: true }).click();
  await page.getByText('简体中文').click();
  school.delay('/mobile/me/language/save', 2000);
  await page.getByText('Save', { exact: true }).click();
  school.notify('student', 0, { id: 'Mia-Jun' }, true);
  await page.getByPlaceholder('Type a message...').fill('On the train');

  const field = page.getByPlaceholder('请输入消息...');
  await field.waitFor();
  expect(await field.inputValue()).toBe('On the train');
  await page.getByRole('button', { name: '返回', exact: true }).last().click();
  await page.getByRole('tab', { name: '我的', exact: true, selected: true }).waitFor();
});

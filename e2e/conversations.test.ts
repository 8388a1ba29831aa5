import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('two students write to each other, and hear what was said while their lines were cut', async () => {
  const { school } = phone;
  const [mia, jun] = await Promise.all([phone.signIn(), phone.signIn('zh-CN')]);
  await mia.getByRole('tab', { name: 'Me', exact: true }).click();
  await mia.getByRole('button', { name: 'Conversations' }).click();
  await mia.getByRole('button', { name: /Mia, Jun/ }).click();
  await jun.getByRole('tab', { name: '我的', exact: true }).click();
  await jun.getByRole('button', { name: '班级群聊' }).click();
  const row = jun.getByRole('button', { name: /Mia, Jun/ });
  await row.waitFor();
  // Both lines are open: from now on everything comes by itself.
  await expect.poll(() => school.received('/signalr/start').length, { timeout: 30_000 }).toBeGreaterThan(1);

  await mia.getByPlaceholder('Type a message...').fill('Are you here?');
  await mia.getByRole('button', { name: 'Emoji' }).click();
  await mia.getByText('😂', { exact: true }).click();
  await mia.getByRole('button', { name: 'Send' }).click();
  await row.getByText('Are you here?😂').click();
  await jun.getByRole('button', { name: '发送' }).waitFor();

  school.dropHub();
  school.say('student2', 'Mia-Jun', '在！');
  await mia.getByText('在！', { exact: true }).last().waitFor();
});

test('a chat that a notice has opened hears and is heard, also beside a second phone', async () => {
  const { school } = phone;
  const count = (path: string) => school.received(path).length;
  const [devices, lines] = [count('/default/registerappsubscription'), count('/signalr/start')];
  const [page, second] = await Promise.all([phone.signIn(), phone.signIn()]);
  await second.getByRole('tab', { name: 'Me', exact: true }).click();
  await second.getByRole('button', { name: 'Conversations' }).click();
  await expect.poll(() => count('/signalr/start'), { timeout: 30_000 }).toBeGreaterThan(lines);
  await expect
    .poll(() => count('/default/registerappsubscription'), { timeout: 30_000 })
    .toBeGreaterThan(devices + 1);
  school.notify('student', 0, { id: 'Mia-Jun' }, true);
  await page.getByPlaceholder('Type a message...').fill('I am');
  school.say('student2', 'Mia-Jun', '你在哪儿？');
  await page.getByText('你在哪儿？').waitFor();
  expect(await page.getByPlaceholder('Type a message...').inputValue()).toBe('I am');
  await page.getByRole('button', { name: 'Send' }).click();
  await second.getByText('I am', { exact: true }).waitFor();
});

test('a student begins a group, names it and leaves it', async () => {
  const page = await phone.signIn();
  const press = (name: string | RegExp) => page.getByRole('button', { name }).last().click();
  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await press('Conversations');
  await press('Create New Conversation');
  const search = page.getByRole('dialog').getByPlaceholder('Search');
  await search.fill('jun');
  await search.press('Enter');
  await page.getByRole('checkbox', { name: /Jun Tan/ }).click();
  await press('Done');
  await page.getByPlaceholder('Type a message...').fill('Tea at five');
  await press('Send');

  await press('Conversation Info');
  await press(/^Subject/);
  await page.getByText('Group Icon').waitFor();
  await press(/^Subject/);
  await page.getByRole('textbox', { name: 'Subject' }).fill('Tea & cake');
  await press('OK');
  await page
    .getByRole('button', { name: /^Subject.*Tea & cake/ })
    .last()
    .waitFor();
  await press('Leave Conversation');
  await press('OK');
  await page.getByRole('button', { name: /Reading circle/ }).waitFor();
  expect(await page.getByText('Tea & cake').count()).toBe(0);
});

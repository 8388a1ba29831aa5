import { beforeEach, expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();
beforeEach(() => phone.school.reset());

test('new homework comes onto the phone, stays there without a network and goes when it is recalled', async () => {
  const page = await phone.signIn();
  const { school } = phone;
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const named = (name: string) => page.getByText(name, { exact: true }).filter({ visible: true });
  const starts = page.getByRole('button', { name: 'Start', exact: true });
  await page.getByText('New Homework 4').waitFor();
  await tab('Homework').click();
  await named('First words').waitFor();
  await named('At the market').waitFor();
  await named('Loading').first().waitFor({ state: 'hidden' });

  await page.context().setOffline(true);
  await tab('Homework').click();
  await page.getByText('Homework list refresh failed', { exact: false }).waitFor();
  await named('At the market').waitFor();
  await page.context().setOffline(false);

  school.assign('listening');
  await expect.poll(() => starts.count()).toBe(5);
  await expect.poll(() => school.received('/fs/packages/*').length).toBe(5);

  school.recall('student-market');
  await named('At the market').waitFor({ state: 'hidden' });
  await named('First words').waitFor();
  await tab('Home').click();
  await named('New Homework 4').waitFor();
});

test('the history grows while one scrolls, and each homework in it can be looked at again', async () => {
  const page = await phone.signIn();
  await page.getByText('Total 1 replies to be viewed').waitFor();
  // Notices reach a phone that the school knows.
  await expect.poll(() => phone.school.received('/default/registerappsubscription').length).toBe(1);
  phone.school.reply('student-listening-1-0', 'Well done!');
  await page.getByText('Total 2 replies to be viewed').waitFor();
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page.getByRole('tab', { name: 'History', exact: true }).click();
  const first = page.getByText('Revision 1: First words');
  await page.getByText('Revision 18: At the market').hover();
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 400);
      return first.count();
    })
    .toBe(1);
  await first.click();
  await page.getByText('Number of questions:', { exact: false }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await first.click();
  await page.getByRole('button', { name: 'Check' }).click();
  await page.getByRole('img', { name: 'Wrong' }).waitFor();
  await page.getByRole('button', { name: 'Back' }).click();
  await first.waitFor();
  expect(phone.school.received('/mobile/homework/newlist/loadmore')).toHaveLength(1);
});

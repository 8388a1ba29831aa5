import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();
const TOKEN = '/OAuth/Token.ashx';

test('the app works in one browser tab at a time, and goes on with all that the one before has done', async () => {
  const { school } = phone;
  const first = await phone.signIn();
  await first.getByText('My family', { exact: true }).waitFor();

  // The first tab is still spending its refresh token when the second one opens.
  school.expireTokens();
  school.delay(TOKEN, 2000);
  await first.getByRole('tab', { name: 'Home', exact: true }).click();
  await expect.poll(() => school.received(TOKEN).length, { timeout: 10_000 }).toBe(1);
  const second = await first.context().newPage();
  await second.goto(school.url);
  await second.getByRole('tablist').waitFor();
  expect(school.received(TOKEN)).toHaveLength(1);

  await first.getByText('The app is open in another tab.').waitFor();
  await first.getByRole('button', { name: 'Use it here' }).click();
  await first.getByRole('tablist').waitFor();
  await second.getByText('The app is open in another tab.').waitFor();
});

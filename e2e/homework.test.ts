import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('new homework comes onto the phone, stays there without a network and goes when it is recalled', async () => {
  const page = await phone.signIn();
  const { school } = phone;
  const [words, market, listening] = ['First words', 'At the market', 'Listen well'].map((name) =>
    page.getByText(name, { exact: true }),
  );
  await words?.waitFor();
  await market?.waitFor();
  await page.getByText('Loading').waitFor({ state: 'hidden' });

  await page.context().setOffline(true);
  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await market?.waitFor();
  await page.context().setOffline(false);

  school.assign('listening');
  await page.getByRole('tab', { name: 'Home', exact: true }).click();
  await listening?.waitFor();
  expect(school.received('/fs/packages/*').map(({ path }) => path)).toHaveLength(5);

  school.recall('student-market');
  await market?.waitFor({ state: 'hidden' });
  await words?.waitFor();
});

import { test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('a student gets a room of her own, writes its notice and locks it', async () => {
  const page = await phone.signIn();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await page.goto(`${phone.school.url}/CallUpApp.aspx?callUpApp=4&action=joinroom&roomno=1`);
  await button('Create Room').click();

  // The finger slides over the letters, and the list stays where it lets go.
  await page.getByText('Country/Region', { exact: true }).click();
  await page.getByText('Argentina').waitFor();
  const letters = await page.getByTestId('alphabet').boundingBox();
  if (!letters) throw new Error('There are no letters.');
  const x = letters.x + letters.width / 2;
  await page.mouse.move(x, letters.y + 5);
  await page.mouse.down();
  await page.mouse.move(x, letters.y + letters.height * 0.71);
  await page.mouse.up();
  await page.getByText('Singapore').click();

  await page.getByPlaceholder('Input phone number').fill('5550101');
  await button('Get code').click();
  await page.getByText(/^\d+ s Retry$/).waitFor();
  const { code = '' } = phone.school.mails().find(({ to }) => to === '+65 5550101') ?? {};
  await page.getByPlaceholder('Input verification code').fill(code);
  await button('Apply now').click();
  await button('Join room').click();

  // It is her room: the test of camera and microphone opens by itself, above everything else.
  await button('OK').click();
  await button('Room Setting').click();
  await button('Room Notice').click();
  await page.getByPlaceholder('Input room notice').fill('Tea at five.');
  await button('Save').click();
  await page.getByText('Tea at five.').first().waitFor();
  await page.getByRole('switch', { name: 'Encrypt' }).click();
  await page.getByText('Set Room Password').click();
  await page.getByPlaceholder('Input password').fill('tea5');
  await button('Save').click();
  await page.getByText('••••••').waitFor();
});

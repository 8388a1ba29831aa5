import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

async function openSignIn() {
  const page = await phone.start();
  // A mouse can't swipe: pressed anywhere, a page leads to the next one.
  await page.getByRole('heading', { name: 'Intellectualization' }).click();
  await page.getByRole('heading', { name: 'High Efficiency' }).waitFor();
  await page.getByText('Enjoy App').click();
  // The second tap must not reach the form below.
  await page.getByText('Accept', { exact: true }).dblclick();
  return page;
}

async function signIn(page: Page, email: string, password: string) {
  const address = page.getByPlaceholder('Please input your email');
  if ((await address.inputValue()) !== email) await address.fill(email);
  await page.getByPlaceholder('Please input password').fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
}

/** Asks for a code and types what comes by mail. */
async function proveAddress(page: Page, email: string, button: string) {
  await page.getByRole('button', { name: button }).click();
  await page.getByText(`Already sent code to email ${email}`).waitFor();
  const mail = phone.school.mails().findLast(({ to }) => to === email);
  // As it is copied.
  await page.getByPlaceholder('Enter verification code').fill(` ${mail?.code} `);
}

test('somebody registers with a photo, and is signed in from then on', async () => {
  const page = await openSignIn();
  await page.getByRole('button', { name: 'Register now' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByLabel('Select a Photo').click();
  await page.getByText('Pick Photo').click();
  await (await chooser).setFiles('sandbox/school/media/tea.png');
  await page.getByText('Successfully upload image!').waitFor();

  await page.getByPlaceholder('Email', { exact: true }).fill('lena@tovira.test');
  await proveAddress(page, 'lena@tovira.test', 'Send Code');
  await page.getByPlaceholder('Name').fill('Lena');
  // The browser's "back" leads to the screen before, and nothing that was typed is lost.
  await page.goBack();
  await page.getByRole('button', { name: 'Register now' }).click();
  await page.getByPlaceholder('Password', { exact: true }).fill('lena2026');
  await page.getByPlaceholder('Confirm Password').fill('lena2026');
  await page.getByRole('checkbox').click();
  await page.getByRole('button', { name: 'Register', exact: true }).click();
  await page.getByRole('tablist').waitFor();

  const [registration] = phone.school.received('/account/register');
  const photo = String(registration?.fields.image);
  expect((await fetch(photo)).headers.get('content-type')).toBe('image/png');
  await page.reload();
  await page.getByRole('tablist').waitFor();
});

test('a student who forgot the password sets a new one and signs in with it', async () => {
  const email = 'student@tovira.test';
  const page = await openSignIn();
  await page.getByText('Forget Password?').click();
  // Only the screen that is seen has roles.
  await page.getByRole('textbox', { name: 'Please input your email' }).fill(email);
  await proveAddress(page, email, 'Get Verification Code');
  await page.getByPlaceholder('Please enter new password').fill('better26');
  await page.getByPlaceholder('Confirm password').fill('better26');
  await page.keyboard.press('Enter');

  await page.getByText('Your password reset successfully!').waitFor();
  expect(await page.getByPlaceholder('Please input your email').inputValue()).toBe(email);
  await signIn(page, email, 'better26');
  await page.getByRole('tablist').waitFor();
});

test('the administrator finds a student and sees the app as the student does', async () => {
  const page = await openSignIn();
  await signIn(page, 'admin@tovira.test', 'admin123');
  await page.getByText('User Management').click();
  const search = page.getByPlaceholder('Please enter an email');
  await search.fill('a+b & c%20');
  await search.press('Enter');
  await page.getByText("There's no matched user!").waitFor();
  const searches = () => phone.school.received('/mobile/admin/getusers').map(({ fields }) => fields.email);
  await expect.poll(searches).toEqual(['a+b & c%20']);

  await search.fill('student2');
  await search.press('Enter');
  await page.getByText('Jun Tan').click();
  await page.getByText('555 0102').waitFor();
  await page.getByRole('button', { name: 'LOGIN' }).click();
  await page.getByText('At the market').waitFor();
  await page.reload();
  await page.getByText('At the market').waitFor();
});

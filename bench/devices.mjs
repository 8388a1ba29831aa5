import { readDevice } from './inPage.mjs';

/** What the device of a student holds once he has signed in and his next homework lies on it. */
async function signIn(browser, url, { email, password }) {
  const page = await browser.newPage({ locale: 'en' });
  await page.goto(url);
  await page.getByText('Enjoy App').click();
  await page.getByText('Accept', { exact: true }).click();
  await page.locator('input').first().fill(email);
  await page.locator('input[type=password]').fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
  await page.getByText('Start', { exact: true }).first().waitFor();
  await page.getByText('Loading', { exact: true }).waitFor({ state: 'hidden' });
  await page.waitForLoadState('networkidle');
  const device = await page.evaluate(readDevice);
  await page.close();
  return device;
}

/** The devices that the app starts on. */
export async function createDevices(browser, url, { STUDENT, BUSY_STUDENT }) {
  const signedIn = await signIn(browser, url, STUDENT);
  const full = await signIn(browser, url, BUSY_STUDENT);
  while (full.files.length < 2000)
    full.files.push({ path: `/documents/fs/kept-${full.files.length}.mp3`, isFolder: false });
  const signedOut = { texts: signedIn.texts.filter(({ key }) => key === 'STORAGE_KEY'), files: [] };
  return { signedIn, full, signedOut };
}

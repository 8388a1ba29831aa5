import { readDevice } from './inPage.mjs';

/** A phone on which a student has signed in and his next homework lies ready. */
export async function signIn(browser, url, { email, password }) {
  const page = await browser.newPage({ locale: 'en', viewport: { width: 390, height: 844 } });
  await page.goto(url);
  await page.getByText('Enjoy App').click();
  await page.getByText('Accept', { exact: true }).click();
  await page.locator('input').first().fill(email);
  await page.locator('input[type=password]').fill(password);
  await page.getByRole('button', { name: 'Login', exact: true }).click();
  await page.getByText('Start', { exact: true }).first().waitFor();
  await page.getByText('Loading', { exact: true }).waitFor({ state: 'hidden' });
  return page;
}

/** From now on, the page's processor is so many times slower than this computer's. */
export async function slowDown(page, rate) {
  const session = await page.context().newCDPSession(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate });
}

/** What the devices hold on which the app starts. */
export async function createDevices(browser, url, { beginner, busy }) {
  const read = async (student) => {
    const page = await signIn(browser, url, student);
    await page.waitForLoadState('networkidle');
    const device = await page.evaluate(readDevice);
    await page.close();
    return device;
  };
  const signedIn = await read(beginner);
  const full = await read(busy);
  while (full.files.length < 2000)
    full.files.push({ path: `/documents/fs/kept-${full.files.length}.mp3`, isFolder: false });
  const signedOut = { texts: signedIn.texts.filter(({ key }) => key === 'STORAGE_KEY'), files: [] };
  return { signedIn, full, signedOut };
}

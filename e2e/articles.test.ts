import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('an article is heard, read in its full height, folded, and its picture opened', async () => {
  const page = await phone.signIn();
  await page.goto(`${phone.school.url}/#gallery`);
  await page.reload();
  await page.getByText('Articles', { exact: true }).click();

  // The recording: 34 seconds, from where the thumb is let go, until something else is heard.
  await page.getByText('00:34').waitFor();
  const slider = page.getByRole('slider');
  const { x, y, width, height } = (await slider.boundingBox()) ?? expect.fail('The slider is not there.');
  await page.mouse.move(x + 8, y + height / 2);
  await page.mouse.down();
  await page.mouse.move(x + width / 2, y + height / 2, { steps: 4 });
  await page.mouse.up();
  await page.getByText('00:18').waitFor();
  await page.getByRole('button', { name: 'Play', exact: true, pressed: false }).first().click();
  await page.getByRole('button', { name: 'Play', pressed: true }).waitFor();
  expect(await page.getByRole('button', { name: 'Pause', exact: true }).count()).toBe(0);

  // The article's own script hasn't run, and nothing of the page is hidden.
  const article = page.frameLocator('iframe').first();
  await article.getByText('坐地铁', { exact: true }).waitFor();
  await expect
    .poll(() =>
      article.locator('html').evaluate((html) => [innerHeight - html.scrollHeight, innerHeight > 200]),
    )
    .toEqual([0, true]);

  const picture = page.getByRole('button', { name: 'Enlarge the picture' }).first();
  const panelHeight = () => picture.evaluate((it) => it.closest('[style*=max-height]')?.clientHeight);
  await page.getByText('Expand').click();
  await expect.poll(panelHeight).toBe(450);
  await page.getByText('Collapse').click();
  await expect.poll(panelHeight).toBe(180);

  await picture.click();
  await page.getByRole('dialog').locator('img').waitFor();
  await page.keyboard.press('Escape');
  await page.getByRole('dialog').waitFor({ state: 'detached' });
});

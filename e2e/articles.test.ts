import type { Page } from 'playwright-core';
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
  // The slider begins where the buttons end.
  const lowerEdge = { position: { x: 22, y: 42 } };
  await page.getByRole('button', { name: 'Pause', exact: true }).click(lowerEdge);
  await page.getByRole('button', { name: 'Play', exact: true }).first().click(lowerEdge);
  await page.getByRole('button', { name: 'Pause', exact: true }).waitFor();
  await page.getByRole('button', { name: 'Play', exact: true, pressed: false }).first().click();
  await page.getByRole('button', { name: 'Play', pressed: true }).waitFor();
  expect(await page.getByRole('button', { name: 'Pause', exact: true }).count()).toBe(0);

  // The article's own script hasn't run, and nothing of the page is hidden.
  const article = page.frameLocator('iframe').first();
  await article.getByText('坐地铁', { exact: true }).waitFor();
  await expect
    .poll(() =>
      article
        .locator('#zel-auto-wrapper')
        .evaluate(({ scrollHeight, scrollWidth }) => [
          innerHeight - scrollHeight,
          innerWidth - scrollWidth,
          innerHeight > 200,
        ]),
    )
    .toEqual([0, 0, true]);
  // No cell lies over the next one.
  const isOver = (cells: Element[]) =>
    cells.some(({ scrollWidth, clientWidth }) => scrollWidth > clientWidth);
  expect(await article.locator('td').evaluateAll(isOver)).toBe(false);
  // A photo has the page's width and its own proportions, the small picture its size, though it is beside a long text, and
  // two photos share a row.
  const sizes = () =>
    article
      .locator('img')
      .evaluateAll((pictures) =>
        pictures.map(({ clientWidth, clientHeight }) => [clientWidth, clientHeight]),
      );
  await expect.poll(sizes).toEqual([
    [360, 200],
    [80, 80],
    [173, 96],
    [173, 96],
  ]);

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

/** By default its fourth exercise: sixteen choices, and an article three screens high. */
async function openAreas(place = 4) {
  if (!phone.school.userHomework('student-articles')) phone.school.assign('articles');
  for (const unit of phone.school.userHomework('student-articles')?.units.slice(0, place - 1) ?? [])
    unit.endOn = new Date().toISOString();
  const page = await phone.signIn();
  await page.setViewportSize({ width: 320, height: 568 });
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page
    .getByRole('button', { name: /^(Start|Continue)$/ })
    .first()
    .click();
  await page.getByText(`Progress:${place}/7`).waitFor();
  return page;
}

/** Where one of these buttons is in view, whole. A click by name would scroll to it. */
async function find(page: Page, names: string[]) {
  const look = () =>
    page.getByRole('button').evaluateAll((buttons, names) => {
      for (const button of buttons) {
        const { x, top, bottom, width } = button.getBoundingClientRect();
        const [name = '', middle] = [button.textContent, x + width / 2];
        const isSeen = [top + 2, bottom - 2].every((y) =>
          button.contains(document.elementFromPoint(middle, y)),
        );
        if (isSeen && names.includes(name)) return { name, x: middle, y: (top + bottom) / 2 };
      }
    }, names);
  await expect.poll(look, { message: names.join(), timeout: 20_000 }).toBeDefined();
  return (await look()) ?? expect.fail();
}

test('whoever takes one choice after the other never has to scroll, up to the button below them', async () => {
  const page = await openAreas();
  let left = ['看电影', '喝茶', '游泳', '写信', '坐地铁', '教中文', '做饭', '买菜', '听音乐', '唱歌'];
  left.push('洗衣服', '看书', '喝咖啡', '打电话', '跑步');
  while (left.length > 0) {
    const { name, x, y } = await find(page, left);
    await page.mouse.click(x, y);
    left = left.filter((other) => other !== name);
  }
  await find(page, ['Submit']);
});

test('on a small phone, choices, areas and button stay in reach below a long article', async () => {
  const page = await openAreas();
  const press = (name: string) => page.getByRole('button', { name, exact: true }).first().click();
  const week = [
    '喝茶 教中文 看书',
    '跑步 写信 做饭',
    '买菜 游泳 打电话',
    '喝咖啡 开会 听音乐',
    '坐地铁 洗衣服 看电影',
  ];
  for (const choice of week.join(' ').split(' ')) await press(choice);
  await press('Submit');
  await press('Continue');
  await page.getByText('Progress:5/7').waitFor();
  const score = () => phone.school.userHomework('student-articles')?.units[3]?.score;
  await expect.poll(score, { timeout: 30_000 }).toBe('1.00');
});

test('below an article, a sentence stays in view while it is put together', async () => {
  const page = await openAreas(6);
  const { name, x, y } = await find(page, ['王老师', '在北京', '教中文']);
  await page.mouse.click(x, y);
  await page.waitForTimeout(500); // Until all that moves has come to rest.
  await find(page, [name]);
});

test('on a small phone a chosen picture is seen above the way on', async () => {
  phone.school.assign('wordcards');
  const [first] = phone.school.userHomework('student-wordcards')?.units ?? [];
  Object.assign(first ?? {}, { endOn: new Date().toISOString() });
  const page = await phone.signIn();
  await page.setViewportSize({ width: 320, height: 568 });
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page.getByRole('button', { name: 'Start', exact: true }).first().click();
  const picture = page.getByRole('radio').last();
  await picture.click({ position: { x: 20, y: 20 } });
  const wayOn = page.getByRole('button', { name: 'Continue', exact: true });
  await wayOn.waitFor();
  const lowerEdge = async () => {
    const { y = 0, height = 0 } = (await picture.boundingBox()) ?? {};
    return y + height;
  };
  await expect.poll(lowerEdge).toBeLessThan((await wayOn.boundingBox())?.y ?? 0);
});

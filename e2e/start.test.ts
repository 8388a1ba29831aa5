import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test.each([
  { locale: 'en', tabs: ['Home', 'Homework', 'Me'] },
  { locale: 'zh-CN', tabs: ['首页', '作业', '我的'] },
] as const)(
  'a student comes in, looks around and is still there later ($locale)',
  async ({ locale, tabs }) => {
    const page = await phone.signIn(locale);
    const tabList = page.getByRole('tablist');
    expect(await tabList.getByRole('tab').allInnerTexts()).toEqual(tabs);
    for (const name of tabs.toReversed()) {
      await tabList.getByRole('tab', { name, exact: true }).click();
      expect(await tabList.getByRole('tab', { selected: true }).allInnerTexts()).toEqual([name]);
    }
    // The sign-in form is gone for good.
    await page.keyboard.press('Escape');
    expect(await tabList.isVisible()).toBe(true);

    // A room's link starts the app: the student is known, and the room list covers the tabs.
    await page.goto(`${phone.school.url}/CallUpApp.aspx?callUpApp=4&action=joinroom&roomno=1`);
    await expect.poll(() => page.getByText('screens.plazzo.default').isVisible()).toBe(true);
    expect(await tabList.isVisible()).toBe(false);
    await page.keyboard.press('Escape');
    await tabList.waitFor();
  },
);

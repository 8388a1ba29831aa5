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
    const bar = page
      .getByRole('tablist')
      .filter({ has: page.getByRole('tab', { name: tabs[2], exact: true }) });
    expect(await bar.getByRole('tab').allInnerTexts()).toEqual(tabs);
    // Without it a browser may draw Chinese characters in their Japanese forms.
    expect(locale).toContain(await page.locator('html').getAttribute('lang'));
    for (const name of tabs.toReversed()) {
      await bar.getByRole('tab', { name, exact: true }).click();
      expect(await bar.getByRole('tab', { selected: true }).allInnerTexts()).toEqual([name]);
    }

    // A link leads to a screen over the tabs. From there the way back ends at the tabs, not at the sign-in form.
    const detail = `${phone.school.url}/CallUpApp.aspx?callUpApp=4&action=joinroom&roomno=1`;
    await page.evaluate((link) => dispatchEvent(new CustomEvent('platform.link', { detail: link })), detail);
    await bar.waitFor({ state: 'hidden' });
    for (const _ of ['to the tabs', 'no further']) {
      await page.keyboard.press('Escape');
      await bar.waitFor();
    }

    await page.reload();
    await bar.waitFor();
    expect(await bar.getByRole('tab').allInnerTexts()).toEqual(tabs);
  },
);

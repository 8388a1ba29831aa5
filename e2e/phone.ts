import { type Browser, type BrowserContext, chromium, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, inject } from 'vitest';

import { type Sandbox, startSandbox } from '../sandbox/server';
import { findBrowser } from '../scripts/browser.mjs';

/** A phone-sized browser in front of a school of its own, for the journeys of one file. */
export function usePhone() {
  let browser: Browser;
  const open: BrowserContext[] = [];
  const phone = {
    school: undefined as unknown as Sandbox,
    /** A new phone of somebody who reads this language, with the app just opened. */
    async start(locale: 'en' | 'zh-CN' = 'en', path = '/'): Promise<Page> {
      const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale });
      open.push(context);
      const page = await context.newPage();
      const errors: Error[] = [];
      page.on('pageerror', (error) => errors.push(error));
      page.on('close', () => expect(errors).toEqual([]));
      await page.goto(phone.school.url + path);
      return page;
    },
  };
  beforeAll(async () => {
    phone.school = await startSandbox(0, inject('app'));
    browser = await chromium.launch({ executablePath: findBrowser() });
  });
  afterEach(async () => {
    for (const context of open.splice(0)) await context.close();
  });
  afterAll(async () => {
    await browser?.close();
    await phone.school?.close();
  });
  return phone;
}

import { type Browser, type BrowserContext, chromium, type Locator, type Page } from 'playwright-core';
import { afterAll, afterEach, beforeAll, expect, inject } from 'vitest';

import { type Sandbox, startSandbox } from '../sandbox/server';
import { findBrowser } from '../scripts/browser.mjs';

type Locale = 'en' | 'zh-CN';

/** Who reads which language in the school, and what the buttons on the way in say. */
const students = {
  en: {
    email: 'student@tovira.test',
    password: 'student1',
    enjoy: 'Enjoy App',
    accept: 'Accept',
    login: 'Login',
  },
  'zh-CN': {
    email: 'student2@tovira.test',
    password: 'student2',
    enjoy: '开始学习',
    accept: '同意',
    login: '登录',
  },
};

/** One that everybody may use, and that hears a beep each second. */
const MICROPHONE = ['--use-fake-ui-for-media-stream', '--use-fake-device-for-media-stream'];

/**
 * Each phone is a window, and for each window Chromium draws suggestions below an address line that nobody sees: a third
 * of what a journey's start costs. Only the last list of this kind counts, so what Playwright switches off comes along.
 */
const SWITCHED_OFF = `--disable-features=${[
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PaintHolding',
]}`;

/** Waits until a document on the device holds a text. It is written as soon as the app has nothing else to do. */
export const untilKept = (page: Page, document: string, text: string) =>
  expect
    .poll(
      () =>
        page.evaluate(
          (key) =>
            new Promise<string>((tell) => {
              const opening = indexedDB.open('app');
              opening.onsuccess = () => {
                const reading = opening.result.transaction('texts').objectStore('texts').get(key);
                reading.onsuccess = () => tell(String(reading.result));
              };
            }),
          document,
        ),
      { timeout: 60_000 },
    )
    .toContain(text);

/** A button once the whole of it is in view. A click would scroll to it. */
export async function findInView(button: Locator) {
  const isSeen = () =>
    button.evaluate((it) => {
      const { x, top, bottom, width } = it.getBoundingClientRect();
      return [top + 2, bottom - 2].every((y) => it.contains(document.elementFromPoint(x + width / 2, y)));
    });
  await expect.poll(isSeen, { message: String(button), timeout: 20_000 }).toBe(true);
  return button;
}

/** A phone-sized browser in front of a school of its own, for the journeys of one file. */
export function usePhone() {
  let browser: Browser;
  const open: BrowserContext[] = [];
  const phone = {
    school: undefined as unknown as Sandbox,
    /** A new phone of somebody who reads this language, with the app just opened. */
    async start(locale: Locale = 'en', path = '/'): Promise<Page> {
      const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale });
      // A busy computer shows everything, only later.
      context.setDefaultTimeout(60_000);
      open.push(context);
      const page = await context.newPage();
      const errors: Error[] = [];
      page.on('pageerror', (error) => errors.push(error));
      page.on('close', () => expect(errors).toEqual([]));
      await page.goto(phone.school.url + path);
      return page;
    },
    /** A new phone whose student has just signed in: the home tab shows. */
    async signIn(locale: Locale = 'en', path = '/'): Promise<Page> {
      const page = await phone.start(locale, path);
      await phone.enter(page, locale);
      return page;
    },
    /** The way from the introduction to the home tab. */
    async enter(page: Page, locale: Locale = 'en') {
      const { email, password, enjoy, accept, login } = students[locale];
      await page.getByText(enjoy).click();
      await page.getByText(accept, { exact: true }).click();
      await page.locator('input').first().fill(email);
      await page.locator('input[type=password]').fill(password);
      await page.getByRole('button', { name: login, exact: true }).click();
      await page.getByRole('tablist').waitFor();
    },
  };
  beforeAll(async () => {
    phone.school = await startSandbox(0, inject('app'));
    browser = await chromium.launch({ executablePath: findBrowser(), args: [...MICROPHONE, SWITCHED_OFF] });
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

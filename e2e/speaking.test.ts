import { expect, test } from 'vitest';

import { openHomework, press, speak } from './dialogue';
import { untilKept, usePhone } from './phone';

const phone = usePhone();

const answersOf = (id: string) => JSON.parse(phone.school.userHomework(id)?.units[0]?.answer || '[]');

test('a student speaks her lines of a dialogue, one of them again, and the school has the better one', async () => {
  const page = await phone.signIn();
  phone.school.hear('谢谢再见');
  await openHomework(page, 'At the market');
  const topOf = async (heading: string) =>
    (await page.getByText(heading, { exact: true }).boundingBox())?.y ?? expect.fail('It has no heading.');
  const top = await topOf('Buying apples');
  for (let line = 0; line < 3; line += 1) await speak(page);
  await press(page, 'Submit');
  await page.getByText('What a Pity').waitFor();
  expect(answersOf('student-market')).toMatchObject([
    { dialogIndex: 1, firstPassed: false },
    { dialogIndex: 2, firstPassed: false },
    { dialogIndex: 4, firstPassed: true },
  ]);
  const [, before] = answersOf('student-market');

  phone.school.hear('我要三个苹果');
  // Some tap everything twice.
  await page.getByRole('button', { name: 'Single Rerecord' }).last().dblclick();
  await page.waitForTimeout(500);
  await press(page, 'Click ripple to finish recording');
  await press(page, 'Confirm');
  await page.getByText('Very Good').waitFor();
  await press(page, 'Next');
  await page.getByText('Progress:2/4').waitFor();
  expect(await topOf('Translate this sentence')).toBe(top);
  await expect.poll(() => answersOf('student-market')[1].result.passed).toBe(true);
  const [, { audioPath }] = answersOf('student-market');
  expect(audioPath).not.toBe(before.audioPath);
  const sound = await fetch(phone.school.url + audioPath.slice(1));
  expect(await sound.text()).toMatch(/^RIFF/);
});

test('a student makes up her lines of a role play, and one of them anew', async () => {
  phone.school.assign('roleplay');
  const page = await phone.signIn();
  phone.school.hear('我想喝茶');
  await openHomework(page, 'Play a role');
  for (let line = 0; line < 2; line += 1) await speak(page);
  await press(page, 'Submit');
  await page.getByText('Missing keywords: 喜欢、水').waitFor();
  const [before] = answersOf('student-roleplay');

  phone.school.hear('我喜欢水');
  await page.getByRole('button', { name: 'Single Rerecord' }).first().dblclick();
  await page.waitForTimeout(500);
  await press(page, 'Click the wave to end');
  await page.getByText('Missing keywords: 喝茶').waitFor();
  await press(page, 'Next');
  await page.getByText('Progress:2/3').waitFor();
  await expect.poll(() => answersOf('student-roleplay')[0].result.rawResult).toBe('我喜欢水');
  expect(answersOf('student-roleplay')[0].audioPath).not.toBe(before.audioPath);
});

test('what was said without a network is judged when there is one again', async () => {
  const page = await phone.signIn();
  phone.school.hear('我爱我的家');
  await openHomework(page, 'My family');
  await speak(page);
  await page.context().setOffline(true);
  await speak(page);
  await speak(page);
  await press(page, 'Submit');
  await page.getByText('Progress:2/4').waitFor();
  await page.context().setOffline(false);
  const passed = () =>
    answersOf('student-family').map((answer: { firstPassed: boolean }) => answer.firstPassed);
  await expect.poll(passed, { timeout: 60_000 }).toEqual([false, false, true]);
});

test('a dialogue that is handed in reaches the school once, judged, whatever the student does meanwhile', async () => {
  const { school } = phone;
  school.reset();
  const page = await phone.signIn();
  await expect.poll(() => school.received('/default/registerappsubscription').length).toBeGreaterThan(0);
  school.hear('谢谢再见');
  await openHomework(page, 'At the market');
  // Judgements wait for each other.
  school.delay('/stream/v1/asr', 50_000);
  for (let line = 0; line < 3; line += 1) await speak(page);
  await press(page, 'Submit');
  await page.getByText(/AI intelligent analysis in progress/).waitFor();

  school.notify('student', 0, { id: 'Mia-Jun' }, true);
  await page.getByPlaceholder('Type a message...').fill('I am coming.');
  await press(page, 'Send');
  await page.getByText('I am coming.', { exact: true }).waitFor();
  for (const state of ['hidden', 'visible'])
    await page.evaluate((visibilityState) => {
      Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await press(page, 'Back');
  await page.getByText(/AI intelligent analysis in progress/).waitFor();

  await untilKept(page, 'OFFLINE_STORAGE_KEY', 'RECOGNIZE_AUDIO');
  await page.reload();
  const passed = () =>
    answersOf('student-market').map((answer: { firstPassed: boolean }) => answer.firstPassed);
  await expect.poll(passed, { timeout: 60_000 }).toEqual([false, false, true]);
  expect(school.received('/mobile/homework/unit/updateunitresult')).toHaveLength(1);
});

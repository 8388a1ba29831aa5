import { expect, test } from 'vitest';

import { openHomework, press, speak } from './dialogue';
import { untilKept, usePhone } from './phone';

const phone = usePhone();

test('what is said through a hotel’s page, a 503 and a silence is all found at the school, and judged', async () => {
  const { school } = phone;
  const always = Number.POSITIVE_INFINITY;
  const page = await phone.signIn();
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await untilKept(page, 'OFFLINE_STORAGE_KEY', 'student-market');

  const signIntoHotel = school.intercept('/*', '<!doctype html><p>Welcome to our hotel.', 200, always);
  school.hear('谢谢再见');
  await openHomework(page, 'At the market');
  for (let line = 0; line < 3; line += 1) await speak(page);
  await press(page, 'Submit');
  await page.getByText('Progress:2/4').waitFor();
  await untilKept(page, 'BACKGROUND_TASK_STORAGE_KEY', 'UPDATE_UNIT_RESULT');

  const repair = school.intercept('/*', '{"message":"Service Unavailable"}', 503, always);
  signIntoHotel();
  await page.reload();
  await press(page, 'Go Offline');
  repair();
  await press(page, 'Go Back To Online Mode');

  await page.getByRole('tab', { name: 'Me', exact: true }).click();
  await press(page, 'Conversations');
  const chat = page.getByRole('button', { name: /Mia, Jun/ });
  await chat.click();
  const message = page.getByPlaceholder('Type a message...');
  await message.fill('Are you here?');
  school.stop();
  await press(page, 'Send');
  await press(page, 'Back');
  school.restart();
  await chat.click();
  await expect.poll(() => message.inputValue(), { timeout: 30_000 }).toBe('Are you here?');
  await press(page, 'Send');
  const arrived = () => school.received('/mobile/conversation/addnewmessage').some(({ isDone }) => isDone);
  await expect.poll(arrived, { timeout: 30_000 }).toBe(true);

  const judged = () =>
    JSON.parse(school.userHomework('student-market')?.units[0]?.answer || '[]').map(
      ({ result }: { result: { passed: boolean } }) => result.passed,
    );
  await expect.poll(judged, { timeout: 60_000 }).toEqual([false, false, true]);
});

import { expect, test } from 'vitest';

import { usePhone } from './phone';

const phone = usePhone();

test('a student speaks, hears it again and is understood, with a network or when there is one again', async () => {
  const page = await phone.signIn();
  await page.goto(`${phone.school.url}/#gallery`);
  await page.reload();
  await page.getByText('Microphone', { exact: true }).click();
  const record = page.getByRole('button', { name: 'Record', exact: true }).first();
  // Some tap everything twice.
  const speak = async () => {
    await record.dblclick();
    await page.waitForTimeout(500);
    await page.getByText('click wave to stop recording').dblclick();
  };

  phone.school.hear('我喜欢喝水');
  await speak();
  await page.getByText('80', { exact: true }).last().waitFor();
  await page.getByRole('button', { name: 'My recording' }).first().click();
  await page.getByRole('button', { name: 'Stop', exact: true }).waitFor();
  // It has come to its end by itself.
  await expect.poll(() => record.isEnabled()).toBe(true);

  phone.school.hear('我喜欢喝茶');
  await page.context().setOffline(true);
  await speak();
  await page.getByText('It is kept until there is a network again.').waitFor();
  expect(phone.school.received('/stream/v1/asr')).toHaveLength(1);
  await page.context().setOffline(false);
  await page.getByText('All of it was right.').waitFor();
});

test('a dialogue is recorded turn by turn, one of them again: the school has what was said, in order', async () => {
  const page = await phone.signIn();
  phone.school.assign('dialogues');
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page.getByRole('button', { name: 'Start' }).first().click();
  const again = page.getByRole('button', { name: 'Record this turn again' });

  /** Each turn has a loudness of its own, by which it is known at the school. */
  const speak = async (
    loudness: number,
    turns: number,
    press = page.getByRole('button', { name: 'Record', exact: true }),
  ) => {
    await page.evaluate((offset) => {
      navigator.mediaDevices.getUserMedia = async () => {
        const context = new AudioContext();
        const voice = new ConstantSourceNode(context, { offset });
        const microphone = context.createMediaStreamDestination();
        voice.connect(microphone);
        voice.start();
        return microphone.stream;
      };
    }, loudness / 10);
    await press.click();
    await page.waitForTimeout(500);
    await page.getByText('Click Wave To End').click();
    await expect.poll(() => again.count()).toBe(turns);
  };
  await speak(2, 1);
  await speak(4, 2);
  await speak(6, 3);
  await speak(8, 3, again.nth(1));
  await page.getByRole('button', { name: 'Continue' }).click();

  const unit = () => phone.school.userHomework('student-dialogues')?.units[0];
  await expect.poll(() => unit()?.files, { timeout: 30_000 }).toBeTruthy();
  expect(unit()?.answer).toBe(unit()?.files);
  const loudnessOf = async (path: string) => {
    const sound = await (await fetch(phone.school.url + path.slice(1))).arrayBuffer();
    return Math.round((10 * Math.max(...new Int16Array(sound.slice(44)))) / 0x8000);
  };
  expect(await Promise.all(JSON.parse(unit()?.files ?? '[]').map(loudnessOf))).toEqual([2, 8, 6]);
});

test('what is read aloud reaches the school with its sound, judged at once or later', async () => {
  const { school } = phone;
  school.assign('readaloud');
  const units = () => school.userHomework('student-readaloud')?.units ?? [];
  const page = await phone.signIn();
  const speak = async () => {
    await page.getByRole('button', { name: 'Record', exact: true }).click();
    await page.waitForTimeout(500);
    await page.getByText('click wave to stop recording').click();
  };
  await page.getByRole('tab', { name: 'Homework', exact: true }).click();
  await page.getByRole('button', { name: 'Start' }).first().click();

  school.hear('我去那儿喝');
  await page.getByText('Progress:1/5').waitFor();
  await page.context().setOffline(true);
  await speak();
  await page.getByText('Progress:2/5').waitFor();
  await page.context().setOffline(false);
  await expect.poll(() => units()[0]?.score, { timeout: 30_000 }).toBeCloseTo(5 / 6);

  for (const score of [40, 90]) {
    school.hear('太阳', { score });
    await speak();
    await page.getByText(`${score}ps`).waitFor();
  }
  await expect.poll(() => units()[1]?.score, { timeout: 30_000 }).toBe('0.90');
  for (const { answer } of units().slice(0, 2)) {
    const sound = await fetch(school.url + JSON.parse(answer ?? '').audioPath.slice(1));
    expect(await sound.text()).toMatch(/^RIFF/);
  }
});

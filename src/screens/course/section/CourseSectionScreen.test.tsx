import { act } from '@testing-library/react';
import { strToU8, zipSync } from 'fflate';
import { beforeEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { Logger } from '#/common/Logger';
import type { ParamsOf } from '#/navigation/params';
import { files } from '#/platform/files';
import { refused, unreached } from '#/platform/files/downloadFailures';
import { openScreen } from '../../../../test/openScreen';
import { isThere, press, unit } from '../../../../test/standInExercise';
import { CourseSectionScreen } from './CourseSectionScreen';

const LOAD = '/mobile/course/section/loadscreenview';
const ZIP = '/mobile/course/section/zip';
const SECTION = { id: 'one', courseId: 'book', productId: 'chinese' };
const folder = `${files.documentsPath}/fs/products/chinese/courses/book/sections/one`;

async function open(navParams: ParamsOf<'screens.course.section'> = SECTION) {
  const answers = { [LOAD]: { sectionDetails: { units: [unit('A')] } }, [ZIP]: {} };
  const opened = await openScreen(CourseSectionScreen, { navParams, answers });
  const countOf = (path: string) => opened.calls.filter((call) => call.path === path).length;
  return { ...opened, countOf };
}

/** The file server sends this package, once `arrive` is called. */
function servePackage(content: Record<string, Uint8Array> | null) {
  let arrive = () => {};
  const arrived = new Promise<void>((done) => {
    arrive = done;
  });
  const download = vi.spyOn(files, 'download').mockImplementation(async (_, path, { onProgress } = {}) => {
    onProgress?.({ written: 10, total: 0 });
    if (content) onProgress?.({ written: 4217, total: 10_000 });
    await arrived;
    if (content) await files.writeBytes(path, zipSync(content));
  });
  return { arrive: () => act(async () => arrive()), download };
}

beforeEach(async () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  AppConfig.FILE_SERVER = 'https://files.test/';
  await files.remove(`${files.documentsPath}/fs`);
});

test('a section is taken along once, also when the student leaves it meanwhile', async () => {
  const { arrive, download } = servePackage({ 'tea.png': strToU8('tea') });
  const first = await open();
  press('Download');
  await first.settle();
  expect(isThere('Downloading, Progress : 42.17%')).toBe(true);
  first.unmount();

  const second = await open();
  press('Download');
  await second.settle();
  expect(second.countOf(ZIP)).toBe(0);
  await arrive();
  await vi.waitFor(() => expect(second.countOf(LOAD)).toBe(2));
  expect(download).toHaveBeenCalledOnce();
  const [address, path] = download.mock.calls[0] ?? [];
  expect([address, path]).toEqual(['https://files.test//fs/temp/sections/one.zip', `${folder}/one.zip`]);
  expect(await files.readText(`${folder}/tea.png`)).toBe('tea');
});

test.each([
  ['a package that has vanished', SECTION, null, 'Zip file not exist'],
  [
    'a package that reaches elsewhere',
    SECTION,
    { '../two/tea.png': strToU8('tea') },
    'The archive reaches outside its folder: ../two/tea.png',
  ],
  [
    'an id that leads elsewhere',
    { ...SECTION, id: '../two' },
    {},
    'This is not the name of a folder: ../two',
  ],
  ['no id', { ...SECTION, id: '' }, {}, 'This is not the name of a folder: '],
])('%s is refused, and the exercises stay', async (_, section, content, message) => {
  const { arrive } = servePackage(content);
  const { countOf } = await open(section);
  press('Download');
  await arrive();
  await vi.waitFor(() => expect(document.body.textContent).toContain(message));
  expect(isThere('E2')).toBe(true);
  expect(countOf(LOAD)).toBe(1);
});

test.each([
  ['a line that is lost', unreached('TypeError: Failed to fetch'), 'Server not available'],
  ['a section that can’t be had', refused(404), '"Greetings" can\'t be downloaded: HTTP 404'],
])('%s is told of in the app’s own words', async (_, failure, message) => {
  vi.spyOn(files, 'download').mockRejectedValue(failure);
  await open({ ...SECTION, title: 'Greetings' });
  press('Download');
  await vi.waitFor(() => expect(document.body.textContent).toContain(message));
});

import { strFromU8, unzipSync } from 'fflate';
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';

import { LETTERS } from './school/glossary';
import { HOMEWORKS } from './school/lessons';
import { readMedia, readSchoolFile } from './school/packages';
import { type Sandbox, startSandbox } from './server';

const BASIC = `Basic ${btoa('app:secret')}`;
let sandbox: Sandbox;

beforeAll(async () => {
  sandbox = await startSandbox();
});
beforeEach(() => sandbox.reset());
afterAll(() => sandbox.close());

const call = async (path: string, authorization: string, body: BodyInit, type?: string) => {
  const response = await fetch(sandbox.url + path, {
    method: 'POST',
    headers: { Authorization: authorization, ...(type && { 'Content-Type': type }) },
    body,
  });
  return { status: response.status, body: await response.json() };
};
const echo = (authorization: string, fields: unknown = {}) =>
  call('/sandbox/echo', authorization, JSON.stringify(fields), 'application/json');
const refresh = (token: string) =>
  call(
    '/OAuth/Token.ashx',
    BASIC,
    `grant_type=refresh_token&scope=zel.user&refresh_token=${encodeURIComponent(token)}`,
    'application/x-www-form-urlencoded',
  );

test('lets a refresh token serve once, also after the access token has expired', async () => {
  const first = sandbox.authorize();
  expect((await echo(`Bearer ${first.accessToken}`)).status).toBe(200);
  sandbox.expireTokens();
  expect((await echo(`Bearer ${first.accessToken}`)).status).toBe(403);

  const renewed = await refresh(first.refreshToken);
  expect((await echo(`Bearer ${renewed.body.access_token}`)).status).toBe(200);
  expect((await refresh(first.refreshToken)).status).toBe(400);
  expect((await refresh(renewed.body.refresh_token)).status).toBe(200);
});

test('answers in its own key case and keeps what was sent as it was sent', async () => {
  const { body } = await echo(BASIC, { unitId: 'a', time_zone: 8 });
  expect(body).toEqual({
    is_done: true,
    data: { unit_id: 'a', time_zone: 8 },
    cached_key: expect.any(String),
  });
  expect(sandbox.received('/sandbox/echo')[0]?.fields).toEqual({ unitId: 'a', time_zone: 8 });
});

test('finds ids in a path, also for somebody without credentials', async () => {
  const response = await fetch(`${sandbox.url}//sandbox/Echo/Ab?x=1`);
  expect(await response.json()).toEqual({ x: '1', id: 'Ab' });
});

test('cuts its open lines when it stops, and takes new ones when it is back', async () => {
  const open = () => new WebSocket(`${sandbox.url.replace('http', 'ws')}/sandbox/echo`);
  const next = (line: WebSocket, event: string) =>
    new Promise<Event>((done) => line.addEventListener(event, done, { once: true }));
  const line = open();
  await next(line, 'open');
  line.send('hello');
  expect(await next(line, 'message')).toMatchObject({ data: 'hello' });
  sandbox.stop();
  await next(line, 'close');
  await next(open(), 'close');
  sandbox.restart();
  await next(open(), 'open');
});

test('keeps the parts of a form', async () => {
  const boundary = 'x1';
  const form = [
    `--${boundary}\r\nContent-Disposition: form-data; name="id"\r\n\r\n七\r\n`,
    `--${boundary}\r\nContent-Disposition: form-data; name="file"; filename="a.wav"\r\nContent-Type: audio/wav\r\n\r\n`,
    `\r\n1\r\n\r\n--${boundary}--\r\n`,
  ].join('');
  await call('/sandbox/echo', BASIC, form, `multipart/form-data; boundary=${boundary}`);
  expect(sandbox.received()[0]?.parts).toMatchObject([
    { name: 'id', value: '七' },
    { name: 'file', fileName: 'a.wav', contentType: 'audio/wav', bytes: Buffer.from('\r\n1\r\n') },
  ]);
});

test('does to the next calls what it was told, one after the other', async () => {
  sandbox.refuse('/sandbox/*', { code: 124, message: 'No.' });
  sandbox.refuse('/sandbox/echo', { status: 500 });
  sandbox.cut('/sandbox/echo');
  sandbox.drop('/sandbox/echo');
  expect(await echo(BASIC)).toEqual({ status: 200, body: { is_done: false, code: 124, message: 'No.' } });
  expect((await echo(BASIC)).status).toBe(500);
  await expect(echo(BASIC)).rejects.toThrow();
  await expect(echo(BASIC)).rejects.toThrow();
  expect((await echo(BASIC)).status).toBe(200);
  const done = sandbox.received('/sandbox/echo').map(({ isDone }) => isDone === true);
  expect(done).toEqual([false, false, false, true, true]);
  sandbox.stop();
  await expect(echo(BASIC)).rejects.toThrow();
  sandbox.restart();
  expect((await echo(BASIC)).status).toBe(200);
});

test('packs each homework with every file that its units name', async () => {
  for (const { id, units } of HOMEWORKS) {
    const response = await fetch(`${sandbox.url}/fs/packages/${id}.zip`);
    const files = unzipSync(new Uint8Array(await response.arrayBuffer()));
    const contents = Object.keys(files).filter((name) => name.endsWith('/data.json'));
    expect(contents).toHaveLength(units.length);
    const folder = `~/fs/homeworks/${id.slice(0, 3)}/${id.slice(3, 6)}/${id}/`;
    const named = contents.flatMap((name) => strFromU8(files[name] as Uint8Array).match(/~[^"\\]+/g) ?? []);
    expect(Object.keys(files)).toEqual(expect.arrayContaining(named.map((path) => path.replace(folder, ''))));
  }
});

test('gives out no file from outside its folder', () => {
  expect(readMedia('../packages.ts')).toBeNull();
});

test('has a recording of every reading in its dictionary', () => {
  const readings = [...LETTERS.matchAll(/^\S (\S+)/gm)].map(([, reading]) => reading);
  const silent = readings.filter((reading) => !readSchoolFile(`/fs/dictionary/pinyin/${reading}.mp3`));
  expect([readings.length > 0, silent]).toEqual([true, []]);
});

test('hears a sentence of the lessons, now and then with a slip, or what it is told', async () => {
  const listen = async () => {
    const headers = { 'Content-Type': 'application/octet-stream', 'X-NLS-Token': 'speech-1' };
    const body = new Uint8Array(32_000 * 2.4);
    const answer = await fetch(`${sandbox.url}/stream/v1/asr`, { method: 'POST', headers, body });
    return (await answer.json()).result;
  };
  const heard: string[] = [];
  for (let time = 0; time < 5; time++) heard.push(await listen());
  const [said = ''] = heard;
  expect(heard).toEqual([said, said, said, said, said.slice(0, 1) + said.slice(2)]);
  sandbox.hear('你好');
  expect(await listen()).toBe('你好');
});

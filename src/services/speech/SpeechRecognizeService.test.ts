import '#/assemble';

import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { files } from '#/platform/files';
import { toWav } from '#/platform/recorder/wav';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { type Sandbox, startSandbox } from '../../../sandbox/server';
import { SpeechRecognizeService } from './SpeechRecognizeService';
import { recognizeServiceTypeEnum, reviewServiceTypeEnum } from './speechEnums';

let sandbox: Sandbox;
const path = `${files.documentsPath}/fs/temp/said.wav`;
const reference = { text: '我喝茶。', syllables: ['wo3', 'he1', 'cha2', ''] };

beforeAll(async () => {
  sandbox = await startSandbox();
  await files.writeBytes(path, toWav(new Int16Array(8_000)));
});
beforeEach(() => {
  sandbox.reset();
  ApiClient.setBaseURL(sandbox.url);
  Object.assign(AppConfig, { PROXY_SERVICE_BASE: sandbox.url, SPEECH_RECOGNIZE_USE_PROXY_SERVER: 1 });
});
afterAll(() => sandbox.close());

const services = [
  ...Object.entries(recognizeServiceTypeEnum).map(([name, serviceType]) => ({
    name,
    serviceType,
    forReview: false,
  })),
  ...Object.entries(reviewServiceTypeEnum).map(([name, serviceType]) => ({
    name: `${name}, evaluation`,
    serviceType,
    forReview: true,
  })),
];
test.each(services)('$name judges what it hears', async ({ name: _, ...wish }) => {
  SpeechRecognizeService.initWithoutKey(wish);
  sandbox.hear('我喝茶');
  expect(await SpeechRecognizeService.recognizeFile(path, reference)).toMatchObject({ passed: true });
  sandbox.hear('我');
  const { passed, accuracyScore } = await SpeechRecognizeService.recognizeFile(path, reference);
  expect({ passed, accuracyScore: Math.round(accuracyScore) }).toEqual({ passed: false, accuracyScore: 33 });
});

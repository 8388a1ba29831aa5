import { afterEach, expect, test, vi } from 'vitest';

import { AppConfig } from '#/common/AppConfig';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { RegionDetector } from '#/services/region/RegionDetector';
import { speechTokens } from '#/services/speech/speechTokens';
import { AppLoadService } from './AppLoadService';

const defaults = { ...AppConfig };
afterEach(() => void Object.assign(AppConfig, defaults));

function load(answer: object | null) {
  vi.spyOn(ApiClient, 'post').mockImplementation((_path, _fields, onSuccess) => onSuccess?.(answer));
  vi.spyOn(RegionDetector, 'initIsInChina').mockImplementation(() => {});
  const setBaseURL = vi.spyOn(ApiClient, 'setBaseURL').mockImplementation(() => {});
  AppLoadService.loadApp(
    () => {},
    () => {},
  );
  return setBaseURL;
}

test.each([
  [
    'replaces a record whole',
    { latestApps: { iosApp: { latestVersion: '3' } } },
    { LATEST_APPS: { IOS_APP: { LATEST_VERSION: '3' } } },
  ],
  [
    'lets null through',
    { readingUnitMode: null, siteBase: null },
    { READING_UNIT_MODE: null, SITE_BASE: null },
  ],
  ['takes new names', { somethingNew: [{ someKey: 1 }] }, { SOMETHING_NEW: [{ SOME_KEY: 1 }] }],
  [
    'ignores an empty address',
    { apiEndPoint: '', fileServerEndPoint: '' },
    { APP_SERVICE_BASE: defaults.APP_SERVICE_BASE, FILE_SERVER: undefined },
  ],
  [
    'names the addresses',
    { fileServerEndPoint: 'f', proxyEndPoint: 'p', nodeServerEndPoint: 'n' },
    { FILE_SERVER: 'f', PROXY_SERVICE_BASE: 'p', NODE_SERVICE_BASE: 'n' },
  ],
  [
    '-1 is no speech service',
    { regionServerSpeechRecognizeServiceType: -1, regionServerSpeechRecognizeUseProxyServer: null },
    { SPEECH_RECOGNIZE_SERVICE_TYPE: 3, SPEECH_RECOGNIZE_USE_PROXY_SERVER: undefined },
  ],
  ['none at all', null, defaults],
  ['0 is one', { regionServerSpeechRecognizeServiceType: 0 }, { SPEECH_RECOGNIZE_SERVICE_TYPE: 0 }],
])('the service’s settings: %s', (_, answer, expected) => {
  const setBaseURL = load(answer);
  expect(AppConfig).toMatchObject(expected);
  expect(setBaseURL).not.toHaveBeenCalled();
});

test('later calls go to the address that the service names', () => {
  expect(load({ apiEndPoint: 'https://new.test' })).toHaveBeenCalledWith('https://new.test');
  expect(AppConfig.APP_SERVICE_BASE).toBe('https://new.test');
});

test('settings that can’t be fetched are fetched again until they are there', () => {
  vi.useFakeTimers();
  const onSuccess = vi.fn();
  const onFailure = vi.fn();
  const post = vi.spyOn(ApiClient, 'post').mockImplementation((_path, _fields, _onSuccess, onFailure) => {
    onFailure?.({ code: -101, message: 'Server not available' });
  });
  AppLoadService.loadAppLater(onSuccess, onFailure);
  vi.advanceTimersByTime(30_000);
  expect(onSuccess).not.toHaveBeenCalled();
  load({});
  vi.advanceTimersByTime(30_000);
  expect(onSuccess).toHaveBeenCalledOnce();
  expect(post).toHaveBeenCalledTimes(9);
  expect(onFailure).toHaveBeenCalledOnce();
});

test('a line that hangs is told of after ten seconds; what comes later still holds', () => {
  vi.useFakeTimers();
  const onSuccess = vi.fn();
  const onFailure = vi.fn();
  const post = vi.spyOn(ApiClient, 'post').mockImplementation(() => {});
  AppLoadService.loadAppLater(onSuccess, onFailure);
  vi.advanceTimersByTime(9_000);
  expect(onFailure).not.toHaveBeenCalled();
  vi.advanceTimersByTime(60_000);
  expect(onFailure.mock.calls).toEqual([[expect.objectContaining({ code: -100 })]]);
  vi.spyOn(RegionDetector, 'initIsInChina').mockImplementation(() => {});
  post.mock.calls[0]?.[2]?.({ siteBase: 'https://late.test' });
  expect(onSuccess).toHaveBeenCalledOnce();
  expect(AppConfig.SITE_BASE).toBe('https://late.test');
});

test('speech tokens count only together', () => {
  const token = { token: 'a', expireTime: 1 };
  load({ aliYunToken: token, aliYunIntToken: token, singSoundToken: {} });
  expect(speechTokens.getToken().aliYunToken).toEqual({});
  const all = { aliYunToken: token, aliYunIntToken: token, singSoundToken: token };
  load(all);
  expect(speechTokens.getToken()).toEqual(all);
});

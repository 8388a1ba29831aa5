import { AppConfig } from '#/common/AppConfig';
import type { ApiError } from '#/common/callbacks';
import { Logger } from '#/common/Logger';
import { convertCamelCaseKeysToUpperSnakeCase } from '#/common/utils/keyCase';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { RegionDetector } from '#/services/region/RegionDetector';
import { type SpeechTokens, speechTokens } from '#/services/speech/speechTokens';

/** The settings that the service sends at the start. Beside these fields it may name any other setting. */
export type AppLoadResponse = Partial<SpeechTokens> & {
  apiEndPoint?: string | null;
  fileServerEndPoint?: string | null;
  proxyEndPoint?: string | null;
  nodeServerEndPoint?: string | null;
  regionServerSpeechRecognizeServiceType?: number | null;
  regionServerSpeechRecognizeUseProxyServer?: number | null;
  latestApps?: unknown;
} & Record<string, unknown>;

/** Settings that the service sends under a name of its own; an empty value leaves what is there. */
const renamed = {
  APP_SERVICE_BASE: 'apiEndPoint',
  FILE_SERVER: 'fileServerEndPoint',
  PROXY_SERVICE_BASE: 'proxyEndPoint',
  NODE_SERVICE_BASE: 'nodeServerEndPoint',
  SPEECH_RECOGNIZE_SERVICE_TYPE: 'regionServerSpeechRecognizeServiceType',
  SPEECH_RECOGNIZE_USE_PROXY_SERVER: 'regionServerSpeechRecognizeUseProxyServer',
};

const isEmpty = (value: unknown) => value === undefined || value === null || value === '' || value === -1;

function applySettings(answer: AppLoadResponse) {
  AppConfig.updateAppConfig(convertCamelCaseKeysToUpperSnakeCase<Record<string, unknown>>(answer));
  for (const [setting, field] of Object.entries(renamed))
    if (!isEmpty(answer[field])) AppConfig.updateAppConfig({ [setting]: answer[field] });
  if (answer.apiEndPoint) ApiClient.setBaseURL(answer.apiEndPoint);

  const { aliYunToken, aliYunIntToken, singSoundToken } = answer;
  const tokens = { aliYunToken, aliYunIntToken, singSoundToken };
  if (speechTokens.areComplete(tokens)) speechTokens.setToken(tokens);
}

const AGAIN_AFTER = 10_000;

export const AppLoadService = {
  /** Fetches the settings and puts them into force before it tells of them. */
  loadApp(onSuccess: (answer: AppLoadResponse) => void, onFailure: (error: ApiError) => void) {
    ApiClient.post(
      '/app/load',
      {},
      (answer: AppLoadResponse) => {
        applySettings(answer);
        RegionDetector.initIsInChina();
        onSuccess(answer);
      },
      onFailure,
    );
  },

  /** For a start that goes on without the settings: they are fetched as soon as the service gives them. */
  loadAppLater(onSuccess: () => void) {
    AppLoadService.loadApp(onSuccess, (error) => {
      Logger.log(error);
      setTimeout(AppLoadService.loadAppLater, AGAIN_AFTER, onSuccess);
    });
  },
};

import { AppConfig } from '#/common/AppConfig';
import type { ApiError, Callbacks } from '#/common/callbacks';
import { Logger } from '#/common/Logger';
import { convertCamelCaseKeysToUpperSnakeCase } from '#/common/utils/keyCase';
import { TICK } from '#/common/utils/waiting';
import { crashReports } from '#/platform/crashReports';
import { wechat } from '#/platform/wechat';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { formalizeError } from '#/services/apiClient/answers';
import { RegionDetector } from '#/services/region/RegionDetector';
import { type SpeechTokens, speechTokens } from '#/services/speech/speechTokens';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { SessionHelper } from '#/store/session/SessionHelper';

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

/** Tells the kits what they need of the service's settings. The app goes on without them. */
function prepareKits() {
  wechat.register(AppConfig.WECHAT_APP_ID, AppConfig.WECHAT_UNIVERSAL_LINK).catch(Logger.log);
  try {
    crashReports.identify(SessionHelper.get('userId') || 'InLogin', {
      APP_SERVICE_BASE: AppConfig.APP_SERVICE_BASE,
    });
  } catch (error) {
    Logger.log(error);
  }
}

/** How long somebody waits who could go on without the settings. */
const PATIENCE = 10_000;
let again: ReturnType<typeof setTimeout>;

export const AppLoadService = {
  /** Fetches the settings and puts them into force before it tells of them. */
  loadApp(...[onSuccess, onFailure]: Callbacks<AppLoadResponse>) {
    ApiClient.post(
      '/app/load',
      {},
      (given: AppLoadResponse | null) => {
        const answer = given ?? {};
        applySettings(answer);
        prepareKits();
        // A start without an answer may have taken the network for lost.
        StoreManager.getStore().dispatch(SessionActions.connectionChanged(true));
        RegionDetector.initIsInChina();
        onSuccess(answer);
      },
      onFailure,
    );
  },

  /**
   * For a start that goes on without the settings: they are fetched as soon as the service gives them. It tells once
   * that there are none yet, also when no answer comes.
   */
  loadAppLater(...[onSuccess, onFailure]: Callbacks<AppLoadResponse>) {
    let isTold = false;
    const fail = (error: ApiError) => {
      if (!isTold) onFailure(error);
      isTold = true;
    };
    const patience = setTimeout(() => fail(formalizeError(null, 'TIMEOUT_ERROR')), PATIENCE);
    const succeed = (answer: AppLoadResponse) => {
      clearTimeout(patience);
      onSuccess(answer);
    };
    const ask = () => {
      // Takes over from those who have asked before.
      clearTimeout(again);
      AppLoadService.loadApp(succeed, (error) => {
        fail(error);
        again = setTimeout(ask, TICK);
      });
    };
    ask();
  },
};

import { AppConfig } from '#/common/AppConfig';
import { convertCamelCaseKeysToSnakeCase, convertSnakeCaseKeysToCamelCase } from '#/common/utils/keyCase';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { SessionHelper } from '#/store/session/SessionHelper';
import { i18n } from '#/translations';
import { formalizeError, isTransportProblem, openEnvelope, textOf } from './answers';
import { FormBody } from './FormBody';
import { buildHeaders, getAuthorization, getBasicAuthorization, getClientFields } from './headers';
import { ResponseCache } from './ResponseCache';
import { buildUrl, sendRequest } from './request';
import { type Renewal, TOKEN_PATH, TokenRefresher } from './TokenRefresher';
import type {
  CallOptions,
  Fields,
  HttpResponse,
  Method,
  OnFailure,
  OnOffline,
  OnSuccess,
  ReplayFailure,
} from './types';

const TIMEOUT = 100_000;
const OFFLINE_TIMEOUT = 6_000;
const WATCHDOG_TIMEOUT = 7_000;
const RETRY_DELAY = 3_000;

type Call = {
  method: Method;
  path: string;
  fields: object;
  timeout: number;
  /** Who was signed in when the call was made; its answer is nobody else's. */
  userId: string | null;
};
/** `renewal` says why the service's refusal of the token is the last word. */
type Outcome = { response: HttpResponse; renewal?: Renewal };

const wait = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

/** The one way to the teaching service. */
class Client {
  /** Between an answer from the cache and the question whether it still holds. */
  validityCheckDelay = 5_000;
  /** Paths of these versions take keys as the app names them, also on the offline-aware calls. */
  ignoreConvertingCamelCaseRequestArr = ['v3', 'v4', 'v5', 'v6'];

  private baseUrl = AppConfig.APP_SERVICE_BASE;
  private cache = new ResponseCache();
  private tokens = new TokenRefresher((path, body) =>
    sendRequest({
      method: 'POST',
      url: buildUrl(this.baseUrl, path),
      headers: buildHeaders(getBasicAuthorization(), 'application/x-www-form-urlencoded'),
      body,
      timeout: TIMEOUT,
    }),
  );

  setBaseURL(address: string) {
    this.baseUrl = address;
  }

  /** Forgets the answers of a user who has left. */
  emptyCaches() {
    this.cache.clear();
  }

  /**
   * The success callback may run twice: at once with what the cache holds, and again when the service has
   * something newer. A failure may follow a success.
   */
  get(path: string, fields?: Fields, onSuccess?: OnSuccess, onFailure?: OnFailure, options?: CallOptions) {
    this.ajax('GET', path, fields, false, onSuccess, onFailure, options);
  }

  post(path: string, fields?: Fields, onSuccess?: OnSuccess, onFailure?: OnFailure, options?: CallOptions) {
    this.ajax('POST', path, fields, false, onSuccess, onFailure, options);
  }

  /** Like `get`, but never answered from the cache. */
  forceGet(
    path: string,
    fields?: Fields,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    options?: CallOptions,
  ) {
    this.ajax('GET', path, fields, true, onSuccess, onFailure, options);
  }

  forcePost(
    path: string,
    fields?: Fields,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    options?: CallOptions,
  ) {
    this.ajax('POST', path, fields, true, onSuccess, onFailure, options);
  }

  private ajax(
    method: Method,
    path: string,
    fields: Fields,
    force: boolean,
    onSuccess: OnSuccess = () => {},
    onFailure: OnFailure = () => {},
    options: CallOptions = {},
  ) {
    const userId = SessionHelper.get('userId');
    const call = { method, path, timeout: TIMEOUT, userId };
    if (FormBody.isForm(fields)) {
      void this.callAjax({ ...call, fields }, onSuccess, onFailure, options);
      return;
    }

    const ownFields = { ...fields, ...getClientFields() };
    const { language } = i18n;
    const identity = `${userId}|${language}|${path}@${JSON.stringify(ownFields)}`;
    /** An answer in another language than the one asked for belongs to another identity. */
    const store = (cachedKey: string | undefined, data: unknown) => {
      if (i18n.language === language) this.cache.store(identity, cachedKey, data);
    };
    const storeAndAnswer = (data: unknown, cachedKey?: string) => {
      store(cachedKey, data);
      onSuccess(data);
    };
    if (force) {
      void this.callAjax({ ...call, fields: ownFields }, storeAndAnswer, onFailure, options);
      return;
    }

    const { cachedKey: knownKey, data: knownData } = this.cache.find(identity);
    const cachedCall = { ...call, fields: { ...ownFields, cachedKey: knownKey } };
    if (knownKey === null || knownData === undefined || knownData === null) {
      void this.callAjax(cachedCall, storeAndAnswer, onFailure, options);
      return;
    }

    onSuccess(knownData);
    const answerIfChanged = (data: unknown, cachedKey?: string) => {
      if (cachedKey === knownKey) return;
      this.cache.removeData(identity, knownKey);
      storeAndAnswer(data, cachedKey);
    };
    setTimeout(() => {
      if (this.isOfCurrentUser(cachedCall))
        void this.callAjax(cachedCall, answerIfChanged, onFailure, options);
    }, this.validityCheckDelay);
  }

  private async callAjax(
    call: Call,
    onSuccess: (data: unknown, cachedKey?: string) => void,
    onFailure: OnFailure,
    options: CallOptions,
  ) {
    const { path, fields } = call;
    try {
      let { response, renewal } = await this.exchange(call);
      if (isTransportProblem(response.problem) && options.repeatAfterTimeout !== false) {
        await wait(RETRY_DELAY);
        if (this.isOfCurrentUser(call)) ({ response, renewal } = await this.exchange(call));
      }
      const body = convertSnakeCaseKeysToCamelCase(response.data);
      if (response.ok) {
        const { isDone, data, cachedKey } = openEnvelope(body);
        if (!isDone) onFailure(formalizeError(body, null, path, fields));
        else if (this.isOfCurrentUser(call)) onSuccess(data, cachedKey);
      } else if (renewal?.outcome === 'unanswered') {
        const { data, problem } = renewal.response;
        onFailure(formalizeError(convertSnakeCaseKeysToCamelCase(data), problem, TOKEN_PATH));
      } else {
        this.endLostSession(renewal);
        const isRefused = renewal?.outcome === 'refused';
        onFailure(
          isRefused
            ? formalizeError(body, response.problem, TOKEN_PATH)
            : formalizeError(body, response.problem, path, fields),
        );
      }
    } catch (error) {
      onFailure(formalizeError(null, textOf(error), path, fields));
    }
  }

  /** Without tokens that the service takes, the user has to sign in again. */
  private endLostSession(renewal?: Renewal) {
    const isLost =
      renewal?.outcome === 'impossible' ||
      // Several calls may hear of the same refusal, and somebody may have signed in since.
      (renewal?.outcome === 'refused' &&
        renewal.refreshToken === SessionHelper.get('authorization')?.refreshToken);
    if (isLost) StoreManager.getStore().dispatch(SessionActions.logoutOnlyClientAsync());
  }

  getWithOffline(
    path: string,
    fields?: Fields,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    onOffline?: OnOffline,
    useWatchdog?: boolean,
  ) {
    return this.ajaxWithOffline('GET', path, fields, onSuccess, onFailure, onOffline, useWatchdog);
  }

  postWithOffline(
    path: string,
    fields?: Fields,
    onSuccess?: OnSuccess,
    onFailure?: OnFailure,
    onOffline?: OnOffline,
    useWatchdog?: boolean,
  ) {
    return this.ajaxWithOffline('POST', path, fields, onSuccess, onFailure, onOffline, useWatchdog);
  }

  /** Hands a lost network to a callback of its own, so that the caller can put the work aside. */
  private async ajaxWithOffline(
    method: Method,
    path: string,
    givenFields: Fields,
    onSuccess: OnSuccess = () => {},
    onFailure: OnFailure = () => {},
    onOffline: OnOffline = () => {},
    useWatchdog = false,
  ) {
    const fields = this.prepareOfflineFields(path, givenFields);
    const call = { method, path, fields, timeout: OFFLINE_TIMEOUT, userId: SessionHelper.get('userId') };
    const watch = async (answer: Promise<HttpResponse>) => {
      const watchdog = setTimeout(() => onOffline({ problem: 'TIMEOUT_ERROR' }), WATCHDOG_TIMEOUT);
      return answer.finally(() => clearTimeout(watchdog));
    };
    try {
      const { response: answer, renewal } = await this.exchange(call, useWatchdog ? { watch } : {});
      const response = renewal?.outcome === 'unanswered' ? renewal.response : answer;
      const body = convertSnakeCaseKeysToCamelCase(response.data);
      if (response.ok) {
        const { isDone, data } = openEnvelope(body);
        if (isDone) onSuccess(data);
        else onFailure(formalizeError(body, null, path, fields));
      } else if (isTransportProblem(response.problem)) onOffline({ ...response, data: body });
      else if (renewal?.outcome === 'refused') onFailure(formalizeError(body, response.problem, TOKEN_PATH));
      else onFailure(formalizeError(body, response.problem, path, fields));
    } catch (error) {
      onOffline(formalizeError(null, textOf(error), path, fields));
    }
  }

  private prepareOfflineFields(path: string, fields: Fields): object {
    if (FormBody.isForm(fields)) return fields;
    const all = { ...fields, ...getClientFields() };
    const version = this.ignoreConvertingCamelCaseRequestArr.find((part) =>
      path.toLowerCase().includes(part),
    );
    return version ? all : convertCamelCaseKeysToSnakeCase<object>(all);
  }

  /**
   * Sends a piece of queued work. Resolves with the answer as it came, keys untouched; rejects with a
   * `ReplayFailure`. Whether to try again is the queue's decision.
   */
  async replayAjaxCall(method: string, path: string, fields?: Fields): Promise<HttpResponse> {
    const isForm = FormBody.isForm(fields);
    const call = {
      method: method.toUpperCase() as Method,
      path,
      fields: isForm ? fields : { ...fields, ...getClientFields() },
      // Recordings are large.
      timeout: isForm ? TIMEOUT : OFFLINE_TIMEOUT,
      userId: SessionHelper.get('userId'),
    };
    const { response } = await this.exchange(call, { mostResends: 1 }).catch((error) => {
      const failure = { ok: false, status: null, problem: null, data: null, message: textOf(error) };
      throw failure satisfies ReplayFailure;
    });
    if (!response.ok) throw response satisfies ReplayFailure;

    const body = convertSnakeCaseKeysToCamelCase(response.data);
    if (openEnvelope(body).isDone) return response;
    const { code, message, data } = formalizeError(body);
    throw { ...response, code, message, data } satisfies ReplayFailure;
  }

  /** Sends a call; when the service doesn't take the token, has it renewed and sends the call again. */
  private async exchange(
    call: Call,
    { mostResends = 3, watch = (answer: Promise<HttpResponse>) => answer } = {},
  ): Promise<Outcome> {
    for (let resends = 0; ; resends++) {
      const authorization = getAuthorization();
      const response = await watch(this.send(call, authorization));
      if (response.ok) this.tokens.tryRefreshTokenTimes = 0;
      if (response.status !== 403 || resends === mostResends || !this.isOfCurrentUser(call))
        return { response };

      // The token may have been renewed while the call was under way.
      if (getAuthorization() === authorization) {
        const renewal = await this.tokens.renew();
        if (renewal.outcome !== 'renewed' || !this.isOfCurrentUser(call)) return { response, renewal };
      }
    }
  }

  private send({ method, path, fields, timeout }: Call, authorization: string): Promise<HttpResponse> {
    const isForm = FormBody.isForm(fields);
    const isQuery = method === 'GET' && !isForm;
    return sendRequest({
      method,
      url: buildUrl(this.baseUrl, path, isQuery ? fields : {}),
      headers: buildHeaders(authorization, isForm ? undefined : 'application/json'),
      body: isForm ? fields : isQuery ? undefined : JSON.stringify(fields),
      timeout,
    });
  }

  private isOfCurrentUser({ userId }: Call) {
    return !userId || userId === SessionHelper.get('userId');
  }
}

export const ApiClient = new Client();

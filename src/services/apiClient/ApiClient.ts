import type { ApiError, OnFailure, OnSuccess } from '#/common/callbacks';
import { Emitter } from '#/common/Emitter';
import { messageOf } from '#/common/utils/errors';
import { convertCamelCaseKeysToSnakeCase, convertSnakeCaseKeysToCamelCase } from '#/common/utils/keyCase';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { SessionHelper } from '#/store/session/SessionHelper';
import { i18n } from '#/translations';
import { formalizeError, isTransportProblem, openEnvelope } from './answers';
import { FormBody } from './FormBody';
import { getClientFields } from './headers';
import { ResponseCache } from './ResponseCache';
import { type Call, isOfCurrentUser, type Outcome, ServiceConnection, TIMEOUT } from './ServiceConnection';
import { TOKEN_PATH } from './TokenRefresher';
import type { CallOptions, Fields, HttpResponse, Method, OnOffline, ReplayFailure } from './types';

const OFFLINE_TIMEOUT = 6_000;
/** As long as queued work waits that has been met with silence again and again. */
const LONGEST_OFFLINE_TIMEOUT = 48_000;
const WATCHDOG_TIMEOUT = 7_000;
const RETRY_DELAY = 3_000;

type CallArguments = [
  path: string,
  fields?: Fields,
  onSuccess?: OnSuccess,
  onFailure?: OnFailure,
  options?: CallOptions,
];
type OfflineCallArguments = [
  path: string,
  fields?: Fields,
  onSuccess?: OnSuccess,
  onFailure?: OnFailure,
  onOffline?: OnOffline,
  useWatchdog?: boolean,
];

const wait = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

/** A call that ended with the renewal of its token fails with what happened there. */
function explainFailure({ response, renewal }: Outcome, { path, fields }: Call): ApiError {
  const { data, problem, status } = renewal?.outcome === 'unanswered' ? renewal.response : response;
  const body = convertSnakeCaseKeysToCamelCase(data);
  const isAboutToken = renewal?.outcome === 'unanswered' || renewal?.outcome === 'refused';
  const error = isAboutToken
    ? formalizeError(body, problem, TOKEN_PATH)
    : formalizeError(body, problem, path, fields);
  return { ...error, status };
}

/** The one way to the teaching service. */
class Client {
  /** Between an answer from the cache and the question whether it still holds. */
  validityCheckDelay = 5_000;
  /** Paths of these versions take keys as the app names them, also on the offline-aware calls. */
  ignoreConvertingCamelCaseRequestArr = ['v3', 'v4', 'v5', 'v6'];

  /** Who has given up on the service hears that it is there; who waits for an answer, that its user has left. */
  readonly events = new Emitter<{ answered: []; left: [] }>();

  /** How long the latest piece of queued work waited for its answer, maybe in vain. Files take their own time. */
  private latestWait = 0;

  private connection = new ServiceConnection(() => this.events.emit('answered'));
  private cache = new ResponseCache();

  setBaseURL(address: string) {
    this.connection.baseUrl = address;
  }

  /** Forgets the answers of a user who has left. */
  emptyCaches() {
    this.cache.clear();
    this.events.emit('left');
  }

  /**
   * The success callback may run twice: at once with what the cache holds, and again when the service has
   * something newer. A failure may follow a success.
   */
  get(...call: CallArguments) {
    this.ajax('GET', false, ...call);
  }

  post(...call: CallArguments) {
    this.ajax('POST', false, ...call);
  }

  /** Like `get`, but never answered from the cache. */
  forceGet(...call: CallArguments) {
    this.ajax('GET', true, ...call);
  }

  forcePost(...call: CallArguments) {
    this.ajax('POST', true, ...call);
  }

  private ajax(
    method: Method,
    force: boolean,
    path: string,
    fields: Fields,
    onSuccess: OnSuccess = () => {},
    onFailure: OnFailure = () => {},
    options: CallOptions = {},
  ) {
    const userId = SessionHelper.get('userId');
    const { mustBeDone, timeout = TIMEOUT } = options;
    const call = { method, path, timeout, userId, mustBeDone };
    if (FormBody.isForm(fields)) {
      void this.callAjax({ ...call, fields }, onSuccess, onFailure, options);
      return;
    }

    const ownFields = { ...fields, ...getClientFields() };
    const { language } = i18n;
    const identity = `${userId}|${language}|${path}@${JSON.stringify(ownFields)}`;
    const storeAndAnswer = (data: unknown, cachedKey?: string) => {
      // After a change of language the answer may be in either.
      if (i18n.language === language) this.cache.store(identity, cachedKey, data);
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
      if (isOfCurrentUser(cachedCall)) void this.callAjax(cachedCall, answerIfChanged, onFailure, options);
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
      let { response, renewal } = await this.connection.exchange(call);
      if (isTransportProblem(response.problem) && options.repeatAfterTimeout !== false) {
        await wait(RETRY_DELAY);
        if (isOfCurrentUser(call)) ({ response, renewal } = await this.connection.exchange(call));
      }
      if (!response.ok) {
        this.endLostSession(renewal);
        onFailure(explainFailure({ response, renewal }, call));
        return;
      }
      const body = convertSnakeCaseKeysToCamelCase(response.data);
      const { isDone, data, cachedKey } = openEnvelope(body);
      if (!isDone) onFailure({ ...formalizeError(body, null, path, fields), status: response.status });
      else if (isOfCurrentUser(call)) onSuccess(data, cachedKey);
    } catch (error) {
      onFailure(formalizeError(null, messageOf(error), path, fields));
    }
  }

  /** Without tokens that the service takes, the user has to sign in again. */
  private endLostSession(renewal: Outcome['renewal']) {
    const isLost =
      renewal?.outcome === 'impossible' ||
      // Several calls may hear of the same refusal, and somebody may have signed in since.
      (renewal?.outcome === 'refused' &&
        renewal.refreshToken === SessionHelper.get('authorization')?.refreshToken);
    if (isLost) StoreManager.getStore().dispatch(SessionActions.logoutOnlyClientAsync());
  }

  getWithOffline(...call: OfflineCallArguments) {
    return this.ajaxWithOffline('GET', ...call);
  }

  postWithOffline(...call: OfflineCallArguments) {
    return this.ajaxWithOffline('POST', ...call);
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
    const watch = (answer: Promise<HttpResponse>) => {
      const watchdog = setTimeout(() => onOffline({ problem: 'TIMEOUT_ERROR' }), WATCHDOG_TIMEOUT);
      return answer.finally(() => clearTimeout(watchdog));
    };
    try {
      const outcome = await this.connection.exchange(call, useWatchdog ? watch : undefined);
      const { response } = outcome.renewal?.outcome === 'unanswered' ? outcome.renewal : outcome;
      const body = convertSnakeCaseKeysToCamelCase(response.data);
      if (isTransportProblem(response.problem)) onOffline({ ...response, data: body });
      else if (!response.ok) onFailure(explainFailure(outcome, call));
      else if (openEnvelope(body).isDone) onSuccess(openEnvelope(body).data);
      else onFailure({ ...formalizeError(body, null, path, fields), status: response.status });
    } catch (error) {
      onOffline(formalizeError(null, messageOf(error), path, fields));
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
   * `ReplayFailure`. Whether to try again is the queue's decision. With `patience` the answer may take so many times as
   * long as usual, and always twice as long as the latest one took: a slow service carries out what nobody waits for any
   * more, and would get the same work again.
   */
  async replayAjaxCall(method: string, path: string, fields?: Fields, patience = 1): Promise<HttpResponse> {
    const isForm = FormBody.isForm(fields);
    const slowTimeout = Math.min(2 * this.latestWait, LONGEST_OFFLINE_TIMEOUT);
    // Recordings are large.
    const timeout = isForm ? patience * TIMEOUT : Math.max(patience * OFFLINE_TIMEOUT, slowTimeout);
    const call = {
      method: method.toUpperCase() as Method,
      path,
      fields: isForm ? fields : { ...fields, ...getClientFields() },
      timeout,
      userId: SessionHelper.get('userId'),
      mustBeDone: true,
    };
    const measure = async (answer: Promise<HttpResponse>) => {
      const begin = Date.now();
      const response = await answer;
      // Who is turned away doesn't learn how long work takes, nor does a phone that sleeps meanwhile.
      if (response.ok || response.problem === 'TIMEOUT_ERROR')
        this.latestWait = Math.min(Date.now() - begin, timeout);
      return response;
    };
    const { response } = await this.connection.exchange(call, isForm ? undefined : measure).catch((error) => {
      const failure = { ok: false, status: null, problem: null, data: null, message: messageOf(error) };
      throw failure satisfies ReplayFailure;
    });
    if (!response.ok) throw response satisfies ReplayFailure;

    const body = convertSnakeCaseKeysToCamelCase(response.data);
    if (openEnvelope(body).isDone) return response;
    const { code, message, data } = formalizeError(body);
    throw { ...response, code, message, data } satisfies ReplayFailure;
  }
}

export const ApiClient = new Client();

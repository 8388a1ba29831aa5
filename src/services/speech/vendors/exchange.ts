import { AppConfig } from '#/common/AppConfig';
import { isRecord } from '#/common/utils/values';
import type { FileBody } from '#/platform/formData/types';
import { isFromService, isTransportProblem } from '#/services/apiClient/answers';
import type { FormBody } from '#/services/apiClient/FormBody';
import { sendRequest } from '#/services/apiClient/request';
import { SessionHelper } from '#/store/session/SessionHelper';
import { t } from '#/translations';
import { SpeechFailure } from '../SpeechFailure';
import { i18nKey } from '../speechEnums';

const TIMEOUT = 60_000;

export const lostLine = () =>
  new SpeechFailure(t('shared.errors:CONNECTION_ERROR'), { problem: 'CONNECTION_ERROR' });

/** With `isPassing` the recording isn't at fault, and is judged another time. */
export const outOfOrder = (isPassing = false) =>
  new SpeechFailure(t(`${i18nKey}:ServerError`), { status: isPassing ? 503 : null });

/** The address by which a service is reached: its own, or the speech proxy's with the same path. */
export function findWay(address: string): string {
  const {
    PROXY_SERVICE_BASE,
    SPEECH_RECOGNIZE_USE_PROXY_SERVER: isWanted = Number(SessionHelper.get('useOurServer')),
    APP_SERVICE_BASE,
  } = AppConfig;
  const proxy = PROXY_SERVICE_BASE || SessionHelper.get('serverBaseUrl');
  if (!proxy || isWanted !== 1) return address;
  // On the own computer nothing is encrypted.
  const isOpen = APP_SERVICE_BASE.startsWith('http:') && !proxy.startsWith('https:');
  const host = proxy.replace(/^\w+:\/\/|\/+$/g, '');
  return address.replace(/^(http|ws)s:\/\/[^/]+/, `$1${isOpen ? '' : 's'}://${host}`);
}

/**
 * Gives the body of the answer, which may take `patience` times as long as usual. A refusal is an answer only to who knows
 * it by `isRefusal`.
 */
export async function ask<Answer>(
  address: string,
  headers: Record<string, string>,
  body: FileBody | FormBody,
  patience = 1,
  isRefusal: (data: Partial<Answer>) => boolean = () => false,
): Promise<Answer> {
  const answer = await sendRequest({
    method: 'POST',
    url: findWay(address),
    headers,
    body,
    timeout: patience * TIMEOUT,
  });
  const { ok, problem, data } = answer;
  if (ok || (isRecord(data) && isRefusal(data as Partial<Answer>))) return data as Answer;
  if (!isFromService(answer)) throw lostLine();
  if (isTransportProblem(problem)) throw new SpeechFailure(t(`shared.errors:${problem}`), answer);
  // The school isn't let in: its account is used up, or its key has ended.
  if (answer.status === 401 || answer.status === 403) throw outOfOrder(true);
  throw new SpeechFailure(t(`${i18nKey}:ServerError`), answer);
}

import type { ApiError } from '#/common/callbacks';
import { isRecord } from '#/common/utils/values';
import { t } from '#/translations';
import type { HttpResponse, TransportProblem } from './types';

const TRANSPORT_CODES: Record<TransportProblem, number> = {
  TIMEOUT_ERROR: -100,
  CONNECTION_ERROR: -101,
  NETWORK_ERROR: -102,
};

export const isTransportProblem = (problem: string | null): problem is TransportProblem =>
  problem !== null && Object.hasOwn(TRANSPORT_CODES, problem);

type Failure = Partial<Pick<HttpResponse, 'status' | 'problem'>> & { code?: unknown };

/**
 * Whether a failed call may well succeed another time: nobody has answered it, or a service that is busy or out of
 * order. All else is the service's refusal, and asking again changes nothing.
 */
export function willPass({ status, problem, code }: Failure): boolean {
  if (status) return status === 408 || status === 429 || status >= 500;
  return Boolean(problem) || Object.values<unknown>(TRANSPORT_CODES).includes(code);
}

/** Whether there was no network when a call failed. It may have gone after the call was sent. */
export const hadNoNetwork = ({ code }: Failure) => code === TRANSPORT_CODES.NETWORK_ERROR;

/** Who isn't let in is told so in JSON. A page comes from somebody before the service, such as a hotel's network. */
export const isFromService = ({ status, data }: HttpResponse) =>
  !(status === 401 || status === 403) || isRecord(data);

type Answer = { isDone: boolean; data?: unknown; cachedKey?: string };

export const isEnvelope = (body: unknown): body is Answer => isRecord(body) && 'isDone' in body;

/**
 * Takes an answer, its keys converted, out of its envelope. One without an envelope is the payload itself, unless all
 * it names is an error.
 */
export function openEnvelope(body: unknown): Answer {
  const isError = isRecord(body) && Boolean(body.error);
  const answer = isEnvelope(body) ? body : { isDone: !isError, data: body };
  const { isDone, data, cachedKey }: Answer = answer;
  const own = isRecord(data) ? (data.cachedKey as string | undefined) : undefined;
  return { isDone: Boolean(isDone), data, cachedKey: cachedKey ?? own };
}

/** The one form of error that callers see. What the service says of a failure counts more than our own words. */
export function formalizeError(
  data: unknown,
  problem?: string | null,
  url?: string,
  params?: unknown,
): ApiError {
  const error: ApiError = { code: 1, message: problem || 'Unknow error.', trace: { url, params } };
  if (problem && isTransportProblem(problem))
    return { ...error, code: TRANSPORT_CODES[problem], message: t(`shared.errors:${problem}`), data };
  if (typeof data === 'string') return { ...error, message: data };
  if (!isRecord(data)) return error;
  const message = typeof data.error === 'string' ? data.error : error.message;
  return { ...error, message, ...data };
}

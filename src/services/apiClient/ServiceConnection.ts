import { AppConfig } from '#/common/AppConfig';
import { convertSnakeCaseKeysToCamelCase } from '#/common/utils/keyCase';
import { within } from '#/common/utils/within';
import { SessionHelper } from '#/store/session/SessionHelper';
import { isEnvelope, isFromService } from './answers';
import { FormBody } from './FormBody';
import { buildHeaders, getAuthorization, getBasicAuthorization } from './headers';
import { buildUrl, sendRequest, unanswered } from './request';
import { type Renewal, TokenRefresher } from './TokenRefresher';
import type { CallOptions, HttpResponse, Method } from './types';

/** For ordinary calls, renewals of the token and everything with files. */
export const TIMEOUT = 100_000;

export type Call = {
  method: Method;
  path: string;
  fields: object;
  timeout: number;
  /** Who was signed in when the call was made: it is not sent again, nor answered, for anybody else. */
  userId: string | null;
} & Pick<CallOptions, 'mustBeDone'>;

/** `renewal` tells why a refused token is the last word. */
export type Outcome = { response: HttpResponse; renewal?: Renewal };

/** Is handed the answer to each sending. */
type Watch = (answer: Promise<HttpResponse>) => Promise<HttpResponse>;

/** So long a call that was refused with a new token, too, asks for no other one: it isn't about the token. */
const REFUSAL_HOLDS = 5 * 60_000;

export const isOfCurrentUser = ({ userId }: Call) => !userId || userId === SessionHelper.get('userId');

/** Sends calls as the signed-in user, and keeps that user's token good. */
export class ServiceConnection {
  baseUrl = AppConfig.APP_SERVICE_BASE;

  /** `onAnswer` is told of each call that the service has taken. */
  constructor(private onAnswer: () => void) {}

  /** When calls were refused in spite of a new token, by user and path. */
  private readonly refusals = new Map<string, number>();
  private tokens = new TokenRefresher((path, body) =>
    sendRequest({
      method: 'POST',
      url: buildUrl(this.baseUrl, path),
      headers: buildHeaders(getBasicAuthorization(), 'application/x-www-form-urlencoded'),
      body,
      timeout: TIMEOUT,
    }),
  );

  /** Sends a call; when the service doesn't take the token, has it renewed and sends the call once more. */
  async exchange(call: Call, watch?: Watch): Promise<Outcome> {
    const outcome = await this.sendWithGoodToken(call, watch);
    // A refusal of the token itself is the service's own word.
    return isFromService(outcome.response) || outcome.renewal?.outcome === 'refused'
      ? outcome
      : { response: unanswered('CONNECTION_ERROR') };
  }

  private async sendWithGoodToken(call: Call, watch: Watch = (answer) => answer): Promise<Outcome> {
    const authorization = getAuthorization();
    const name = `${call.userId} ${call.path}`;
    const response = await watch(this.send(call, authorization));
    if (response.status !== 403 || !isOfCurrentUser(call)) return { response };

    // The token may have been renewed while the call was under way.
    if (getAuthorization() === authorization) {
      if (Date.now() - (this.refusals.get(name) ?? 0) < REFUSAL_HOLDS) return { response };
      const renewal = await this.renew(call);
      if (renewal.outcome !== 'renewed' || !isOfCurrentUser(call)) return { response, renewal };
    }
    const second = await watch(this.send(call, getAuthorization()));
    if (second.status === 403) this.refusals.set(name, Date.now());
    else this.refusals.delete(name);
    return { response: second };
  }

  /** The renewal itself goes on, but no call waits for it longer than for an answer. */
  private renew({ timeout }: Call): Promise<Renewal> {
    const response = unanswered('TIMEOUT_ERROR');
    return within(timeout, this.tokens.renew()).catch(() => ({ outcome: 'unanswered', response }));
  }

  private async send(call: Call, authorization: string): Promise<HttpResponse> {
    const { method, path, fields, timeout, mustBeDone } = call;
    const isForm = FormBody.isForm(fields);
    const isQuery = method === 'GET' && !isForm;
    const response = await sendRequest({
      method,
      url: buildUrl(this.baseUrl, path, isQuery ? fields : {}),
      headers: buildHeaders(authorization, isForm ? undefined : 'application/json'),
      body: isForm ? fields : isQuery ? undefined : JSON.stringify(fields),
      timeout,
    });
    if (!response.ok) return response;
    this.tokens.tryRefreshTokenTimes = 0;
    const isMeant = !mustBeDone || isEnvelope(convertSnakeCaseKeysToCamelCase(response.data));
    if (!isMeant) return unanswered('CONNECTION_ERROR');
    this.onAnswer();
    return response;
  }
}

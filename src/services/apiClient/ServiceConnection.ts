import { AppConfig } from '#/common/AppConfig';
import { SessionHelper } from '#/store/session/SessionHelper';
import { FormBody } from './FormBody';
import { buildHeaders, getAuthorization, getBasicAuthorization } from './headers';
import { buildUrl, sendRequest } from './request';
import { type Renewal, TokenRefresher } from './TokenRefresher';
import type { HttpResponse, Method } from './types';

/** For ordinary calls, renewals of the token and everything with files. */
export const TIMEOUT = 100_000;

export type Call = {
  method: Method;
  path: string;
  fields: object;
  timeout: number;
  /** Who was signed in when the call was made: it is not sent again, nor answered, for anybody else. */
  userId: string | null;
};

/** `renewal` tells why a refused token is the last word. */
export type Outcome = { response: HttpResponse; renewal?: Renewal };

type ExchangeOptions = {
  mostResends?: number;
  /** Is handed the answer to each sending. */
  watch?: (answer: Promise<HttpResponse>) => Promise<HttpResponse>;
};

export const isOfCurrentUser = ({ userId }: Call) => !userId || userId === SessionHelper.get('userId');

/** Sends calls as the signed-in user, and keeps that user's token good. */
export class ServiceConnection {
  baseUrl = AppConfig.APP_SERVICE_BASE;
  private tokens = new TokenRefresher((path, body) =>
    sendRequest({
      method: 'POST',
      url: buildUrl(this.baseUrl, path),
      headers: buildHeaders(getBasicAuthorization(), 'application/x-www-form-urlencoded'),
      body,
      timeout: TIMEOUT,
    }),
  );

  /** Sends a call; when the service doesn't take the token, has it renewed and sends the call again. */
  async exchange(call: Call, { mostResends = 3, watch }: ExchangeOptions = {}): Promise<Outcome> {
    for (let resends = 0; ; resends++) {
      const authorization = getAuthorization();
      const answer = this.send(call, authorization);
      const response = await (watch ? watch(answer) : answer);
      if (response.ok) this.tokens.tryRefreshTokenTimes = 0;
      if (response.status !== 403 || resends === mostResends || !isOfCurrentUser(call)) return { response };

      // The token may have been renewed while the call was under way.
      if (getAuthorization() === authorization) {
        const renewal = await this.tokens.renew();
        if (renewal.outcome !== 'renewed' || !isOfCurrentUser(call)) return { response, renewal };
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
}

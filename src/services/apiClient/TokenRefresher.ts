import { convertSnakeCaseKeysToCamelCase } from '#/common/utils/keyCase';
import { createKeepingTurns } from '#/common/utils/turns';
import { isRecord } from '#/common/utils/values';
import { oneTab } from '#/platform/oneTab';
import { StoreManager } from '#/store/StoreManager';
import { SessionActions } from '#/store/session/actions';
import { SessionHelper } from '#/store/session/SessionHelper';
import { sessionDocument } from '#/store/session/sessionDocument';
import type { Authorization } from '#/store/session/types';
import { unanswered } from './request';
import type { HttpResponse } from './types';

export const TOKEN_PATH = '/OAuth/Token.ashx';

/** What token services say against a request (RFC 6749, 5.2). Some have words of their own. */
const REFUSALS: unknown[] = [
  'invalid_request',
  'invalid_client',
  'invalid_grant',
  'unauthorized_client',
  'unsupported_grant_type',
  'invalid_scope',
];

/** Renewals in a row after which a call that is still refused has to fail. */
const MOST_RENEWALS = 3;
/** A renewal longer ago has nothing to do with today's refusals: its tokens may simply have expired since. */
const ROW_ENDS_AFTER = 5 * 60_000;

export type Renewal =
  | { outcome: 'renewed' }
  /** Nobody is signed in, or without a token for renewals. */
  | { outcome: 'impossible' }
  | { outcome: 'exhausted' }
  /** The service doesn't take the refresh token any more. */
  | { outcome: 'refused'; refreshToken: string }
  /** No word from the service about the token: it may still be good. */
  | { outcome: 'unanswered'; response: HttpResponse };

/**
 * Renews the session's tokens. A refresh token serves once, so there is one renewal at a time and everybody who
 * needs it waits for the same one.
 */
export class TokenRefresher {
  /** Renewals since the last good answer to a call. */
  tryRefreshTokenTimes = 0;
  private lastRenewalAt = 0;
  private pending: Promise<Renewal> | null = null;
  /** What another tab waits for, before it goes on with the tokens of this one. */
  private readonly inTurn = createKeepingTurns();

  constructor(private readonly postForm: (path: string, form: string) => Promise<HttpResponse>) {}

  renew(): Promise<Renewal> {
    this.pending ??= oneTab
      .turn()
      .then(() => this.inTurn(() => this.requestTokens()))
      .finally(() => {
        this.pending = null;
      });
    return this.pending;
  }

  private async requestTokens(): Promise<Renewal> {
    const refreshToken = SessionHelper.get('authorization')?.refreshToken;
    if (!refreshToken) return { outcome: 'impossible' };
    if (Date.now() - this.lastRenewalAt > ROW_ENDS_AFTER) this.tryRefreshTokenTimes = 0;
    if (this.tryRefreshTokenTimes >= MOST_RENEWALS) return { outcome: 'exhausted' };

    const response = await this.postForm(
      TOKEN_PATH,
      `grant_type=refresh_token&scope=zel.user&refresh_token=${encodeURIComponent(refreshToken)}`,
    );
    const answer = convertSnakeCaseKeysToCamelCase<Authorization | null>(response.data);
    // Only the service itself, which answers in JSON, can refuse.
    const isRefusal = isRecord(answer) && [400, 401, 403].includes(response.status ?? 0);
    if (!response.ok && !isRefusal) return { outcome: 'unanswered', response };
    // A hotel's network may speak JSON, too: it asks for a sign-in of its own, or lets nobody pass.
    const mayBeAnothers = response.ok || response.status === 403;
    if (answer?.error && mayBeAnothers && !REFUSALS.includes(answer.error))
      return { outcome: 'unanswered', response: unanswered('CONNECTION_ERROR') };

    if (isRefusal || !answer?.accessToken)
      return (await this.takeStoredTokens(refreshToken))
        ? { outcome: 'renewed' }
        : { outcome: 'refused', refreshToken };
    this.tryRefreshTokenTimes += 1;
    this.lastRenewalAt = Date.now();
    // Somebody else may have signed in meanwhile, whose tokens these are not.
    if (SessionHelper.get('authorization')?.refreshToken === refreshToken) {
      // Without a new refresh token the old one goes on serving.
      const authorization = { ...answer, refreshToken: answer.refreshToken || refreshToken };
      StoreManager.getStore().dispatch(SessionActions.receiveRefreshedToken(authorization));
    }
    return { outcome: 'renewed' };
  }

  /** Another tab of the browser may have spent the refresh token, and stored the new ones. */
  private async takeStoredTokens(spent: string) {
    const { userId, authorization } = await sessionDocument.load();
    const isNew = userId === SessionHelper.get('userId') && authorization?.refreshToken !== spent;
    if (!isNew || !authorization?.refreshToken) return false;
    StoreManager.getStore().dispatch(SessionActions.receiveRefreshedToken(authorization));
    return true;
  }
}

import { randomBytes } from 'node:crypto';

/** What a sign-in and the token endpoint hand out. */
export type Authorization = {
  accessToken: string;
  refreshToken: string;
  tokenType: 'bearer';
  expiresIn: number;
  scope: 'zel.user';
};

const LIFETIME = 3600;

/** The tokens that the service has handed out. Each refresh token serves once. */
export class Tokens {
  #access = new Map<string, { userId: string; until: number }>();
  #refresh = new Map<string, string>();

  issue(userId: string): Authorization {
    const accessToken = randomBytes(24).toString('base64url');
    // Holds characters that a form has to escape.
    const refreshToken = `${randomBytes(20).toString('base64')}+/&`;
    this.#access.set(accessToken, { userId, until: Date.now() + LIFETIME * 1000 });
    this.#refresh.set(refreshToken, userId);
    return { accessToken, refreshToken, tokenType: 'bearer', expiresIn: LIFETIME, scope: 'zel.user' };
  }

  /** New tokens for a refresh token that hasn't been used yet. */
  renew(refreshToken: string): Authorization | null {
    const userId = this.#refresh.get(refreshToken);
    this.#refresh.delete(refreshToken);
    return userId === undefined ? null : this.issue(userId);
  }

  /** Whose token it is, while it is valid. */
  userOf(accessToken: string): string | null {
    const known = this.#access.get(accessToken);
    return known && known.until > Date.now() ? known.userId : null;
  }

  expire() {
    this.#access.clear();
  }
}

import { randomBytes, randomUUID } from 'node:crypto';

/** What a sign-in and the token endpoint hand out. */
export type Authorization = {
  accessToken: string;
  refreshToken: string;
  tokenType: 'bearer';
  expiresIn: number;
  scope: 'zel.user';
};

const LIFETIME = 3600;

/** Whose token it is. All that one sign-in has led to share its name: it tells a user's devices apart. */
type Owner = { userId: string; signIn: string };

/** The tokens that the service has handed out. Each refresh token serves once. */
export class Tokens {
  #access = new Map<string, Owner & { until: number }>();
  #refresh = new Map<string, Owner>();

  issue(userId: string, signIn: string = randomUUID()): Authorization {
    const accessToken = randomBytes(24).toString('base64url');
    // Holds characters that a form has to escape.
    const refreshToken = `${randomBytes(20).toString('base64')}+/&`;
    this.#access.set(accessToken, { userId, signIn, until: Date.now() + LIFETIME * 1000 });
    this.#refresh.set(refreshToken, { userId, signIn });
    return { accessToken, refreshToken, tokenType: 'bearer', expiresIn: LIFETIME, scope: 'zel.user' };
  }

  /** New tokens for a refresh token that hasn't been used yet. */
  renew(refreshToken: string): Authorization | null {
    const owner = this.#refresh.get(refreshToken);
    this.#refresh.delete(refreshToken);
    return owner ? this.issue(owner.userId, owner.signIn) : null;
  }

  /** Whose token it is, while it is valid. */
  ownerOf(accessToken: string): Owner | null {
    const known = this.#access.get(accessToken);
    return known && known.until > Date.now() ? known : null;
  }

  expire() {
    this.#access.clear();
  }
}

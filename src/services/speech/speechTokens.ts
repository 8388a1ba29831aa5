import type { ApiError } from '#/common/callbacks';
import { Logger } from '#/common/Logger';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { SessionHelper } from '#/store/session/SessionHelper';

/** What opens a speech service until it expires. */
export type SpeechServiceToken = {
  token?: string;
  /** Seconds since 1970. */
  expireTime?: number;
  // One of the services asks for more.
  userId?: string;
  signature?: string;
  timestamp?: string;
};

const NAMES = ['aliYunToken', 'aliYunIntToken', 'singSoundToken'] as const;
export type TokenName = (typeof NAMES)[number];
export type SpeechTokens = Record<TokenName, SpeechServiceToken>;

/** Tokens that end within this time are renewed before anybody needs them. */
const FORESIGHT = 12 * 60 * 60;

let tokens: SpeechTokens = { aliYunToken: {}, aliYunIntToken: {}, singSoundToken: {} };

const endsWithin = (seconds: number, { token, expireTime }: SpeechServiceToken) =>
  !token || typeof expireTime !== 'number' || expireTime < Date.now() / 1000 + seconds;

/** Asks for new tokens. Whoever needs them meanwhile waits for the same answer. */
function renewal<Answer>(path: string, toTokens: (answer: Answer) => Partial<SpeechTokens>) {
  let running: Promise<void> | undefined;
  const ask = async () => {
    const answer = await new Promise<Answer>((resolve, reject) =>
      ApiClient.forcePost(path, {}, resolve, reject),
    );
    // Not every school has an account with every service.
    const given = Object.entries(toTokens(answer)).map(([name, token]) => [name, token ?? {}]);
    tokens = { ...tokens, ...Object.fromEntries(given) };
  };
  return () => {
    running ??= ask().finally(() => {
      running = undefined;
    });
    return running;
  };
}

const renewAliYun = renewal(
  '/web/app/refreshaliyuntoken',
  ({ aliYunToken, aliYunIntToken }: SpeechTokens) => ({ aliYunToken, aliYunIntToken }),
);
const renewSingSound = renewal('/web/app/generatesingsoundtoken', (singSoundToken: SpeechServiceToken) => ({
  singSoundToken,
}));
const RENEWALS = {
  aliYunToken: renewAliYun,
  aliYunIntToken: renewAliYun,
  singSoundToken: renewSingSound,
};

/** The tokens that recordings are recognised with. The first ones come with the app's settings. */
export const speechTokens = {
  setToken(given: SpeechTokens) {
    tokens = given;
  },
  getToken: () => tokens,
  areComplete: (given: Partial<SpeechTokens>): given is SpeechTokens =>
    NAMES.every((name) => Object.keys(given[name] ?? {}).length > 0),

  /**
   * A good token. Without a network it is the last one, whatever that is worth by then. A failure is marked: it says
   * nothing about the recording that the token is for.
   */
  async getGoodToken(name: TokenName): Promise<SpeechServiceToken> {
    if (endsWithin(0, tokens[name]) && SessionHelper.isNetworkConnected())
      await RENEWALS[name]().catch((error: ApiError) => {
        throw { ...error, isSetUpFailure: true };
      });
    return tokens[name];
  },

  /** A service may refuse a token that is still good by the phone's clock. The next try has another one. */
  dropToken(refused: string) {
    for (const name of NAMES) if (tokens[name].token === refused) tokens = { ...tokens, [name]: {} };
  },

  /** Renews ahead, for whoever comes next. Nobody waits for it. */
  renewEarly() {
    if (!SessionHelper.isNetworkConnected()) return;
    const ending = NAMES.filter((name) => endsWithin(FORESIGHT, tokens[name]));
    for (const renew of new Set(ending.map((name) => RENEWALS[name]))) renew().catch(Logger.log);
  },
};

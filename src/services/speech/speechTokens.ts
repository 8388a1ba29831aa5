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
export type SpeechTokens = Record<(typeof NAMES)[number], SpeechServiceToken>;

let tokens: SpeechTokens = { aliYunToken: {}, aliYunIntToken: {}, singSoundToken: {} };

/** The tokens that recordings are recognised with. They come with the settings, before the first recording. */
export const speechTokens = {
  setToken(given: SpeechTokens) {
    tokens = given;
  },
  getToken: () => tokens,
  areComplete: (given: Partial<SpeechTokens>): given is SpeechTokens =>
    NAMES.every((name) => Object.keys(given[name] ?? {}).length > 0),
};

export type WechatAnswer = {
  /** 0 when the user agreed. */
  errCode: number;
  /** What the service trades for the user's identity; only with `errCode` 0. */
  code?: string;
  state?: string;
};

export type WechatPage = {
  title: string;
  description?: string;
  thumbImageUrl?: string;
  webpageUrl: string;
  /** A chat, or the user's timeline. */
  scene: 'session' | 'timeline';
};

export type Wechat = {
  /** To be called once before anything else. Without an `appId` WeChat counts as not installed. */
  register(appId: string, universalLink: string): Promise<void>;
  isInstalled(): Promise<boolean>;
  authorize(scope: string, state: string): Promise<WechatAnswer>;
  /** Rejects when the page couldn't be handed to WeChat. */
  shareWebPage(page: WechatPage): Promise<void>;
};

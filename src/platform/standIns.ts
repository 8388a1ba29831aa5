import type { GoogleFailure } from './google/types';
import type { WechatAnswer, WechatPage } from './wechat/types';

/** In development, and in the build for the journeys. Any other build is for a real school. */
export const hasSandbox = () => __DEV__ || Boolean(process.env.EXPO_PUBLIC_SANDBOX);

/**
 * What a phone has and a browser hasn't (WeChat, Facebook, Google, push notices, links from other apps) is played
 * here, so that the app can be tried and tested in a browser. A real school would take none of it.
 *
 * The answers below hold unless `globalThis.__platform` has others. A test, a page's first script or the browser's
 * console may set it at any time; a function that throws is a kit that fails:
 *
 *     globalThis.__platform = { wechat: { isInstalled: () => false } };
 */
const answers = {
  wechat: {
    isInstalled: () => true,
    authorize: (_scope: string, state: string): WechatAnswer => ({ errCode: 0, code: 'wechat-code', state }),
    shareWebPage: (_page: WechatPage): void => {},
  },
  facebook: {
    logIn: (_permissions: string[]) => ({ isCancelled: false }),
    accessToken: (): string | null => 'facebook-token',
  },
  google: {
    /** Throws a `GoogleFailure` to fail. */
    checkPlayServices: (): void => {},
    signIn: (): { idToken: string | null } => ({ idToken: 'google-token' }),
  },
};

type Answers = typeof answers;
type StandIns = { [Kit in keyof Answers]?: Partial<Answers[Kit]> };

/** What the kits say in front of a real school: as on a phone that lacks them, nobody gets past them. */
const missing: StandIns = {
  wechat: { isInstalled: () => false },
  facebook: { accessToken: () => null },
  google: {
    checkPlayServices: () => {
      throw { code: 'noPlayServices', message: '' } satisfies GoogleFailure;
    },
  },
};

declare global {
  var __platform: StandIns | undefined;
}

/** How a kit answers at this moment. */
export const standIn = <Kit extends keyof Answers>(kit: Kit): Answers[Kit] => ({
  ...answers[kit],
  ...(hasSandbox() ? globalThis.__platform?.[kit] : missing[kit]),
});

/** A push notice as the sandbox sends it and a test may hand it over. */
export type Notice = {
  notificationID?: string;
  additionalData: { type: number; extraData?: unknown };
  /** The user taps the notice; without it the notice only arrives. */
  opened?: boolean;
};

/** What can happen to the app from outside. */
type Happenings = {
  /** Somebody opens a link to the app. */
  link: string;
  notice: Notice;
};

/**
 * Lets something happen. From outside the app's code:
 *
 *     dispatchEvent(new CustomEvent('platform.link', { detail: 'https://…' }));
 */
export const happen = <Name extends keyof Happenings>(name: Name, detail: Happenings[Name]) => {
  dispatchEvent(new CustomEvent(`platform.${name}`, { detail }));
};

/** Gives the operation that ends the listening. */
export function onHappening<Name extends keyof Happenings>(
  name: Name,
  listener: (detail: Happenings[Name]) => void,
) {
  const handler = (event: Event) => listener((event as CustomEvent<Happenings[Name]>).detail);
  addEventListener(`platform.${name}`, handler);
  return () => removeEventListener(`platform.${name}`, handler);
}

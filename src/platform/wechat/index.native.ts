import {
  isWechatInstalled,
  NativeWechatShareScene,
  registerApp,
  sendAuthRequest,
  shareWebpage,
} from 'expo-native-wechat';

import type { Wechat } from './types';

/** The answers of a user who went back (-2) or refused (-4), which the library reports as failures. */
const REFUSALS = [-2, -4];

// The library leaves every question open until the app is registered.
let registered: Promise<unknown> | undefined;

/** Whatever its types say, the library gives its whole answer, and a "no" isn't a failure to it. */
const isYes = (answer: unknown) => (answer as { success?: boolean }).success === true;

/** "[Native Wechat]: (-2) text" */
const read = (error: unknown) => {
  const [, code, text] = /\((-?\d+)\) (.*)$/.exec(String(error)) ?? [];
  return { errCode: Number(code), message: text && text !== 'null' ? text : String(error) };
};

export const wechat = {
  register: async (appId, universalLink) => {
    if (appId) registered ??= registerApp({ appid: appId, universalLink });
    await registered;
  },
  isInstalled: async () => {
    if (!registered) return false;
    await registered;
    return isYes(await isWechatInstalled());
  },
  authorize: async (scope, state) => {
    try {
      const { data } = await sendAuthRequest({ scope, state });
      return { errCode: 0, code: data.code, state: data.state };
    } catch (error) {
      const { errCode, message } = read(error);
      if (REFUSALS.includes(errCode)) return { errCode };
      throw new Error(message);
    }
  },
  shareWebPage: async ({ scene, thumbImageUrl, ...page }) => {
    const answer = await shareWebpage({
      ...page,
      coverUrl: thumbImageUrl,
      scene:
        scene === 'session' ? NativeWechatShareScene.WXSceneSession : NativeWechatShareScene.WXSceneTimeline,
    });
    if (!isYes(answer)) throw new Error("WeChat didn't take the page");
  },
} satisfies Wechat;

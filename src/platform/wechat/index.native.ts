import { requireOptionalNativeModule } from 'expo';
import {
  isWechatInstalled,
  NativeWechatShareScene,
  registerApp,
  sendAuthRequest,
  shareWebpage,
} from 'expo-native-wechat';
import { Image } from 'react-native';

import { within } from '#/common/utils/within';
import { system } from '#/platform/system';
import { whileAsking } from '#/platform/updates/holds';
import type { Wechat } from './types';

/** The answers of a user who went back (-2) or refused (-4), which the library reports as failures. */
const REFUSALS = [-2, -4];

const isAndroid = () => system.os === 'android';

// The library leaves every question open until the app is registered. Below Android 8 it can't be.
let registered: Promise<unknown> | undefined;

/** Whatever its types say, the library gives its whole answer, and a "no" isn't a failure to it. */
const isYes = (answer: unknown) => (answer as { success?: boolean }).success === true;

/** "[Native Wechat]: (-2) text" */
const read = (error: unknown) => {
  const [, code, text] = /\((-?\d+)\) (.*)$/.exec(String(error)) ?? [];
  return { errCode: Number(code), message: text && text !== 'null' ? text : String(error) };
};

const PICTURE_LIMIT = 5000;

/** The library ends the whole app over an address that holds no picture. On iPhones it shows none anyway. */
const hasPicture = async (url = '') =>
  isAndroid() &&
  within(PICTURE_LIMIT, Image.getSize(url)).then(
    () => true,
    () => false,
  );

export const wechat = {
  register: async (appId, universalLink) => {
    // The service may name an app though this build has no kit: whatever is used of the library then throws.
    if (appId && requireOptionalNativeModule('ExpoNativeWechat'))
      registered ??= registerApp({ appid: appId, universalLink });
    await registered;
  },
  isInstalled: async () => {
    const canAsk = await registered?.then(
      () => true,
      () => false,
    );
    return !!canAsk && isYes(await isWechatInstalled());
  },
  authorize: async (scope, state) => {
    try {
      const { data } = await whileAsking(sendAuthRequest({ scope, state }));
      // On Android the library sends no state along, so that an honest answer has none.
      return { errCode: 0, code: data.code, state: data.state || (isAndroid() ? state : undefined) };
    } catch (error) {
      const { errCode, message } = read(error);
      if (REFUSALS.includes(errCode)) return { errCode };
      throw new Error(message);
    }
  },
  shareWebPage: async ({ scene, thumbImageUrl, ...page }) => {
    const { WXSceneSession, WXSceneTimeline } = NativeWechatShareScene;
    const request = { ...page, scene: scene === 'session' ? WXSceneSession : WXSceneTimeline };
    const isTaken = async (cover?: { coverUrl?: string }) =>
      isYes(await shareWebpage({ ...request, ...cover }));
    // Over a picture that is too large for it, WeChat refuses the whole page.
    const hasCover = (await hasPicture(thumbImageUrl)) && (await isTaken({ coverUrl: thumbImageUrl }));
    if (!hasCover && !(await isTaken())) throw new Error("WeChat didn't take the page");
  },
} satisfies Wechat;

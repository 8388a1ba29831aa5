import { AppConfig } from '#/common/AppConfig';
import { facebook } from '#/platform/facebook';
import { google } from '#/platform/google';
import { wechat } from '#/platform/wechat';

/**
 * Asks the kits of other services who their user is. What they give is for the teaching service, to sign in with or
 * to link; nothing when the user refuses. A kit's own troubles are thrown as they come.
 */
export const socialKits = {
  async wechatCode(): Promise<string | undefined> {
    const asked = AppConfig.IOS_APP_ID;
    const { errCode, code, state } = await wechat.authorize('snsapi_userinfo', asked);
    // An answer with another state belongs to a request of somebody else, whose account this would be.
    return errCode === 0 && (!state || state === asked) ? code : undefined;
  },

  async facebookToken(): Promise<{ isCancelled: boolean; token?: string | null }> {
    const { isCancelled } = await facebook.logIn(['public_profile']);
    return isCancelled ? { isCancelled } : { isCancelled: false, token: await facebook.accessToken() };
  },

  async googleToken(): Promise<string | null | undefined> {
    await google.checkPlayServices();
    return (await google.signIn()).idToken;
  },
};

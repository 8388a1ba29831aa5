import { AppConfig } from '#/common/AppConfig';
import { facebook } from '#/platform/facebook';
import { google } from '#/platform/google';
import { system } from '#/platform/system';
import { uuid } from '#/platform/uuid';
import { wechat } from '#/platform/wechat';

/**
 * Asks the kits of other services who their user is. What they give is for the teaching service, to sign in with or
 * to link; nothing when the user refuses. A kit's own troubles are thrown as they come.
 */
export const socialKits = {
  async wechatCode(): Promise<string | undefined> {
    const asked = uuid();
    const { errCode, code, state } = await wechat.authorize('snsapi_userinfo', asked);
    // An answer without it belongs to somebody else's request, and this would be their account.
    return errCode === 0 && state === asked ? code : undefined;
  },

  async facebookToken(): Promise<{ isCancelled: boolean; token?: string | null }> {
    const { isCancelled } = await facebook.logIn(['public_profile']);
    return isCancelled ? { isCancelled } : { isCancelled: false, token: await facebook.accessToken() };
  },

  async googleToken(): Promise<string | null | undefined> {
    const { GOOGLE_WEB_CLIENT_ID: webClientId, GOOGLE_IOS_CLIENT_ID: iosClientId } = AppConfig;
    google.configure({ webClientId, ...(system.os === 'ios' && { iosClientId }), offlineAccess: false });
    await google.checkPlayServices();
    return (await google.signIn()).idToken;
  },
};

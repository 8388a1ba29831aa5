import { requireOptionalNativeModule } from 'expo';
import { requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import { AccessToken, LoginManager, Settings } from 'react-native-fbsdk-next';

import { whileAsking } from '#/platform/updates/holds';
import { t } from '#/translations';
import type { Facebook } from './types';

/** On an iPhone the kit gives a token only to apps that may track. All other phones grant it unasked. */
async function getAllowed() {
  // An iPhone's app that is built without Facebook can't ask: whatever is used of the package then throws.
  if (!requireOptionalNativeModule('ExpoTrackingTransparency'))
    throw new Error(t('screens.account.login:somethingWrong'));
  const { granted } = await requestTrackingPermissionsAsync();
  if (!granted) throw new Error(t('shared.errors:TRACKING_REFUSED'));
  // Only now: else Facebook would hear of each start.
  Settings.initializeSDK();
  await Settings.setAdvertiserTrackingEnabled(true);
}

export const facebook = {
  logIn: async (permissions) => {
    await getAllowed();
    // The kit keeps who has signed in before, and refuses anybody else.
    LoginManager.logOut();
    const { isCancelled } = await whileAsking(LoginManager.logInWithPermissions(permissions));
    return { isCancelled };
  },
  accessToken: async () => (await AccessToken.getCurrentAccessToken())?.accessToken ?? null,
} satisfies Facebook;

import { AccessToken, LoginManager } from 'react-native-fbsdk-next';

import type { Facebook } from './types';

export const facebook = {
  logIn: async (permissions) => {
    const { isCancelled } = await LoginManager.logInWithPermissions(permissions);
    return { isCancelled };
  },
  accessToken: async () => (await AccessToken.getCurrentAccessToken())?.accessToken ?? null,
} satisfies Facebook;

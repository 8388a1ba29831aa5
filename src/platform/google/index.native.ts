import { GoogleSignin, isErrorWithCode, statusCodes } from '@react-native-google-signin/google-signin';

import { Logger } from '#/common/Logger';
import { messageOf } from '#/common/utils/errors';
import { system } from '#/platform/system';
import { whileAsking } from '#/platform/updates/holds';
import type { Google, GoogleFailure } from './types';

const codes = new Map<string, GoogleFailure['code']>([
  [statusCodes.SIGN_IN_CANCELLED, 'cancelled'],
  [statusCodes.IN_PROGRESS, 'inProgress'],
  [statusCodes.PLAY_SERVICES_NOT_AVAILABLE, 'noPlayServices'],
]);

const failure = (code: GoogleFailure['code'], message: string): Error & GoogleFailure =>
  Object.assign(new Error(message), { code });

const asFailure = (error: unknown) =>
  failure((isErrorWithCode(error) && codes.get(error.code)) || 'other', messageOf(error));

/**
 * On iPhones the kit ends the whole app when somebody signs in without the identifier that this build was made for.
 * The service may name that of another one.
 */
const iosClientId = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID;
const lacksId = system.os === 'ios' && !iosClientId;

export const google = {
  configure: (settings) => {
    if (!lacksId) GoogleSignin.configure({ ...settings, ...(system.os === 'ios' && { iosClientId }) });
  },
  checkPlayServices: async () => {
    try {
      await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
    } catch (error) {
      throw asFailure(error);
    }
  },
  signIn: async () => {
    if (lacksId) throw failure('other', 'This app has no identifier for Google');
    // Only then the kit asks for an account. Another student may have used the phone before.
    await GoogleSignin.signOut().catch(Logger.log);
    const answer = await whileAsking(GoogleSignin.signIn()).catch((error) => {
      throw asFailure(error);
    });
    if (answer.type === 'cancelled') throw failure('cancelled', 'Cancelled by the user');
    return { idToken: answer.data.idToken };
  },
} satisfies Google;

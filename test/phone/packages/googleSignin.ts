import { standIn } from '#/platform/standIns';

/** The codes of failures are those that `standIns` gives. */
export const statusCodes = {
  SIGN_IN_CANCELLED: 'cancelled',
  IN_PROGRESS: 'inProgress',
  PLAY_SERVICES_NOT_AVAILABLE: 'noPlayServices',
};
export const isErrorWithCode = (error: unknown) => typeof error === 'object' && !!error && 'code' in error;

/** Who has signed in, until he is told to be forgotten. Nobody else is asked for before. */
let account: { idToken: string | null } | undefined;

/** Answers reach an iPhone's app at the address of one identifier only, and the kit ends it when it has another. */
let id: string | undefined;

export const GoogleSignin = {
  configure(settings: { iosClientId?: string }) {
    id = settings.iosClientId;
  },
  hasPlayServices: async () => standIn('google').checkPlayServices(),
  async signIn() {
    if (process.env.PHONE === 'ios' && id !== process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID)
      globalThis.phone?.faults.push(new Error(`Signed in to Google as the app "${id}"`));
    account ??= await standIn('google').signIn();
    return { type: 'success', data: account };
  },
  async signOut() {
    account = undefined;
  },
};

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

export const GoogleSignin = {
  configure() {},
  hasPlayServices: async () => standIn('google').checkPlayServices(),
  async signIn() {
    account ??= await standIn('google').signIn();
    return { type: 'success', data: account };
  },
  async signOut() {
    account = undefined;
  },
};

import type { Callbacks } from '#/common/callbacks';
import { ApiClient } from '#/services/apiClient/ApiClient';
import { ONCE } from '#/services/apiClient/types';
import type { SignInAnswer } from '#/store/session/types';
import { postSignIn } from './postSignIn';

/** `userScope` is the account of another service that has no address yet. */
export type BindRequest = { userScope?: unknown; email: string; code: string };
/** What the service says of an address that has an account already, and takes back to link the two. */
export type LinkRequest = { userScope?: { platform?: number }; email?: string; code?: string };

export const AccountService = {
  /** Mails a code. An address that has an account is refused, unless that is to be ignored. */
  sendVerifyCode: (request: { email: string; ignoreExistingAccount?: boolean }, ...ends: Callbacks) =>
    ApiClient.forcePost('/account/sendverifycode', request, ...ends, ONCE),
  bindEmail: (request: BindRequest, ...ends: Callbacks<SignInAnswer>) =>
    postSignIn('/account/bindemail', request, ...ends, ONCE),
  linkToExistAccount: (request: LinkRequest, ...ends: Callbacks<SignInAnswer>) =>
    postSignIn('/account/linkexistaccount', request, ...ends, ONCE),
};

/** `cancelled` by the user, another sign-in `inProgress`, play services missing or outdated (`noPlayServices`). */
export type GoogleFailureCode = 'cancelled' | 'inProgress' | 'noPlayServices' | 'other';

/** What `checkPlayServices` and `signIn` reject with. */
export class GoogleFailure extends Error {
  override name = 'GoogleFailure';
  constructor(
    readonly code: GoogleFailureCode,
    message: string,
  ) {
    super(message);
  }
}

export type Google = {
  configure(settings: { webClientId: string; iosClientId?: string; offlineAccess: boolean }): void;
  /** Resolves when the play services can be used. */
  checkPlayServices(): Promise<void>;
  signIn(): Promise<{ idToken: string | null }>;
};

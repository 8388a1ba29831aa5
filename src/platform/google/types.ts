/** What `checkPlayServices` and `signIn` reject with. */
export type GoogleFailure = {
  /** By the user, another sign-in is running, the play services are missing or outdated, anything else. */
  code: 'cancelled' | 'inProgress' | 'noPlayServices' | 'other';
  message: string;
};

export type Google = {
  configure(settings: { webClientId: string; iosClientId?: string; offlineAccess: boolean }): void;
  /** Resolves when the play services can be used. */
  checkPlayServices(): Promise<void>;
  signIn(): Promise<{ idToken: string | null }>;
};

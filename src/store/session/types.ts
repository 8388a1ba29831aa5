/** The server's own record of a user; what this app reads of it everywhere is `id`. */
export type SessionUser = { id: string } & Record<string, unknown>;

/** The tokens of a sign-in or of their latest renewal. */
export type Authorization = { accessToken?: string; refreshToken?: string } & Record<string, unknown>;

/** What every way into the app is answered with: signing in, registering, binding and linking. */
export type SignInAnswer = { user: SessionUser; authorization: Authorization };

/** Who is signed in, with which tokens. */
export type Identity = {
  user: SessionUser | null;
  userId: string | null;
  authorization: Authorization | null;
};

export type SessionState = Identity & {
  homeworkCount: number;
  homeworkStatistics: Record<string, unknown> | null;
  /** The administrator's own identity is signed in. */
  superAdmin: boolean;
  /** The administrator acts as the current user. */
  isLoginFromSuperAdmin: boolean;
  superAdminBackupToken: null;
  /** The administrator's way back while acting as a user. */
  superAdminBackupData?: Identity | null;
  /** The speech proxy's address and switch, from the service's speech settings. */
  serverBaseUrl: string;
  useOurServer: boolean;
  /** False while the device has no network. */
  isConnected: boolean;
};

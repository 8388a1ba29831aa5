export type Facebook = {
  logIn(permissions: string[]): Promise<{ isCancelled: boolean }>;
  /** The token of the last sign-in, or null without one. */
  accessToken(): Promise<string | null>;
};

export type Facebook = {
  /** Rejects with a text for the user. On an iPhone it asks him first whether the app may track. */
  logIn(permissions: string[]): Promise<{ isCancelled: boolean }>;
  /** The token of the last sign-in, or null without one. */
  accessToken(): Promise<string | null>;
};

export type Permission = 'camera' | 'microphone';

export type Permissions = {
  /** Asks for all of them, one after the other; says for each whether it is granted. */
  request<P extends Permission>(permissions: P[]): Promise<Record<P, boolean>>;
  /** Opens the app's page of the system settings. */
  openSettings(): Promise<void>;
};

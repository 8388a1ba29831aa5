export type Permission = 'camera' | 'microphone';

export type Permissions = {
  /** Asks the user where needed; says for each permission whether it is granted. */
  request<P extends Permission>(permissions: P[]): Promise<Record<P, boolean>>;
  /** Shows where a permission that was refused can still be given. */
  openSettings(): void;
};

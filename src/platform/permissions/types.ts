export type Permission = 'camera';

export type Permissions = {
  /** Asks the user where needed; says for each permission whether it is granted. */
  request<P extends Permission>(permissions: P[]): Promise<Record<P, boolean>>;
};

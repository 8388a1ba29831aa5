/** Texts that nobody else on the device may read, such as tokens. */
export type Secrets = {
  read(key: string): Promise<string | null>;
  write(key: string, text: string): Promise<void>;
  remove(key: string): Promise<void>;
};

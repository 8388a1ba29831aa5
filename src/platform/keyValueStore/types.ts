export type KeyValueStore = {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, text: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  /** Begins to read what will soon be asked for. */
  readAhead(keys: string[]): void;
  /** From now on a text that can't be read counts as missing. What is to be kept in its place lasts as long as the app runs. */
  goWithout(): void;
  /** Whether the device may hold another text under this key, which can't be read. */
  lacks(key: string): boolean;
};

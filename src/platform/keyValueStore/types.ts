export type KeyValueStore = {
  getItem(key: string): Promise<string | null>;
  setItem(key: string, text: string): Promise<void>;
  removeItem(key: string): Promise<void>;
  /** Begins to read what will soon be asked for. */
  readAhead(keys: string[]): void;
};

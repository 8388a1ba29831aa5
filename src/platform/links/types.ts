export type Links = {
  /** The link that started the app, if one did. */
  initialUrl(): Promise<string | null>;
  /** Links opened while the app runs. Gives the operation that ends the listening. */
  onUrl(listener: (url: string) => void): () => void;
  canOpen(url: string): Promise<boolean>;
  open(url: string): Promise<void>;
};

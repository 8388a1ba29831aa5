/** Whether the device has a network. "Unknown" counts as connected: a request then shows how things stand. */
export type Network = {
  isConnected(): Promise<boolean>;
  /** Gives the operation that ends the listening. */
  onChange(listener: (connected: boolean) => void): () => void;
};

export type Updates = {
  /**
   * Looks for a new version of the app's code whenever the app comes back to the foreground, and installs a downloaded
   * one at the next return, or at a later one where it would break something off (`holds.ts`). At the latest it begins
   * when the system starts the app anew. Does nothing unless the native settings name both an address and a
   * certificate: only signed code is ever run. Gives the operation that ends the watch.
   */
  watch(): () => void;
  /** Whether this version has begun within the running app, in place of another one. */
  hasReplaced(): boolean;
};

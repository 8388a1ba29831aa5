export type Orientation = {
  portrait(): void;
  landscape(): void;
  unlock(): void;
  /**
   * Tells when the phone has been turned, or the window has become another size; `phoneColumn.size()` knows the new
   * one. Gives the operation that ends the listening.
   */
  onChange(listener: () => void): () => void;
};

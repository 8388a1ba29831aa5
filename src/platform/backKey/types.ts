export type BackKey = {
  /**
   * Listens to Android's back key, in the browser to its "back" and to Escape. The newest listener is asked first; one that answers
   * true has dealt with the key. Gives the operation that ends the listening.
   */
  onPress(listener: () => boolean): () => void;
};

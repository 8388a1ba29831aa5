export type Keyboard = {
  /**
   * `height` is what the keyboard covers of the window; 0 in the browser, where a focused text input counts as a
   * shown keyboard. Gives the operation that ends the listening.
   */
  onShow(listener: (height: number) => void): () => void;
  onHide(listener: () => void): () => void;
  dismiss(): void;
};

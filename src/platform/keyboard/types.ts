import type { TextInputChangeEvent } from 'react-native';

export type KeyboardFrame = {
  /** Its upper edge, from the top of the window. */
  top: number;
  /** How much of the window it covers, from the lower edge. */
  height: number;
};

/**
 * In the browser a focused text input counts as a shown keyboard, with a height of 0. Each listener gives the
 * operation that ends the listening.
 */
export type Keyboard = {
  /** It stands there, or has changed its height. */
  onShow(listener: (frame: KeyboardFrame) => void): () => void;
  /** It is about to move from its upper edge so far to another frame. Only iOS tells. */
  onMove(listener: (frame: KeyboardFrame, from: number) => void): () => void;
  onHide(listener: () => void): () => void;
  dismiss(): void;
  /**
   * Whether another input method is still at work on what a text input has just taken. Browsers on Android phones compose
   * every word: there Latin letters are as good as typed.
   */
  isComposing(event: TextInputChangeEvent): boolean;
};

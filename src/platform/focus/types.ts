import type { BlurEvent, FocusEvent, TextInputKeyPressEvent, View, ViewProps } from 'react-native';

export type Focus = {
  /** Keeps the keys of a keyboard out of what a dialog or a screen covers. Uncovered, it has the focus where it was. */
  setCovered(view: View | null, isCovered: boolean): void;
  /** Leads keyboard and screen reader into a dialog that has opened. Returns what leads them back. */
  enter(view: View | null): () => void;
  /** For a view in which a tap leaves the focus in the field where it is. */
  untouched: ViewProps;
  /**
   * For the words that are offered for what somebody types. Tab leads to them from the field, arrows lead from one to
   * the next, and another Tab to what follows the field.
   */
  offered: ViewProps;
  /** Leads there, for a key pressed in the field. */
  enterOffered(event: TextInputKeyPressEvent): void;
  /** Whoever comes to a text writes on at its end. Phones do so by themselves. */
  startAtEnd(event: FocusEvent): void;
  /** Calls back when the focus has gone elsewhere than to the words that are offered for the field, or to a slider. */
  onceLeft(event: BlurEvent, leave: () => void): void;
};

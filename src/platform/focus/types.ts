import type { View, ViewProps } from 'react-native';

export type Focus = {
  /** Keeps the keys of a keyboard out of what a dialog or a screen covers. Uncovered, it has the focus where it was. */
  setCovered(view: View | null, isCovered: boolean): void;
  /** Leads keyboard and screen reader into a dialog that has opened. Returns what leads them back. */
  enter(view: View | null): () => void;
  /** For a view in which a tap leaves the focus in the field where it is. */
  untouched: ViewProps;
};

import type { ViewProps } from 'react-native';

export type TurningProps = ViewProps & {
  /** How long it stands still at first, in milliseconds. */
  rest: number;
};

import type { ComponentType, ReactNode } from 'react';
import type { ViewProps } from 'react-native';

export type Insets = { top: number; right: number; bottom: number; left: number };

export type SafeArea = {
  /** Stands around the whole app. */
  SafeAreaProvider: ComponentType<{ children: ReactNode }>;
  /** A view that keeps its content clear of notches, rounded corners and the home bar; at all `edges` by default. */
  SafeAreaView: ComponentType<ViewProps & { edges?: (keyof Insets)[] }>;
  /** What the system covered at the edges when the app started. */
  initialInsets: Insets;
};

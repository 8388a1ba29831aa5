import type { ReactElement, ReactNode } from 'react';

export type CrashBoundaryProps = {
  children?: ReactNode;
  /** Called once for each error that drawing raised, after it was reported. */
  onError: (error: Error, componentStack: string) => void;
  fallback: (failure: { error: Error; resetError: () => void }) => ReactElement;
};

type CrashReportsOptions = {
  /** The service's address for this app; without one nothing is sent. */
  address: string | undefined;
  /** Named sections added to each report, asked for anew each time. */
  sections: () => Record<string, Record<string, unknown>>;
};

export type CrashReports = {
  /** To be called once, before the first drawing. */
  start(options: CrashReportsOptions): void;
  /** Whose app it is that reports from now on, and with which marks. */
  identify(userId: string, tags: Record<string, string>): void;
};

import { ErrorBoundary, init } from '@sentry/react-native';

import type { CrashBoundaryProps, CrashReportsOptions } from './crashReports.types';

export const crashReports = {
  /** To be called once, before the first drawing. */
  start({ address, sections }: CrashReportsOptions) {
    init({
      dsn: address,
      enabled: Boolean(address),
      beforeSend: (event) => ({ ...event, contexts: { ...event.contexts, ...sections() } }),
    });
  },
};

const asError = (error: unknown) => (error instanceof Error ? error : new Error(String(error)));

/** Shows `fallback` in place of its children once drawing them has failed, and reports the error. */
export const CrashBoundary = ({ children, onError, fallback }: CrashBoundaryProps) => (
  <ErrorBoundary
    onError={(error, componentStack) => onError(asError(error), componentStack ?? '')}
    fallback={({ error, resetError }) => fallback({ error: asError(error), resetError })}
  >
    {children}
  </ErrorBoundary>
);

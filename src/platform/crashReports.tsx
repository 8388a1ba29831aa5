import { ErrorBoundary, init, setTags, setUser } from '@sentry/react-native';

import type { CrashBoundaryProps, CrashReports } from './crashReports.types';

export const crashReports = {
  start({ address, sections }) {
    init({
      dsn: address,
      enabled: Boolean(address),
      beforeSend: (event) => ({ ...event, contexts: { ...event.contexts, ...sections() } }),
    });
  },
  identify(id, tags) {
    setTags(tags);
    setUser({ id, email: '', username: '' });
  },
} satisfies CrashReports;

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

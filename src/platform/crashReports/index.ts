import { Component } from 'react';

import { Logger } from '#/common/Logger';
import type { CrashBoundaryProps, CrashReports } from './types';

type Kit = typeof import('@sentry/react-native');

/** The vendor's kit is a third of the browser's bundle: only an app that has somewhere to report to reads it. */
let kit: Promise<Kit> | undefined;

const use = (work: (kit: Kit) => void) => void kit?.then(work).catch(Logger.log);

export const crashReports = {
  start({ address, sections }) {
    if (!address) return;
    kit = import('@sentry/react-native');
    use(({ init }) =>
      init({
        dsn: address,
        beforeSend: (event) => ({ ...event, contexts: { ...event.contexts, ...sections() } }),
      }),
    );
  },
  identify(id, tags) {
    use(({ setTags, setUser }) => {
      setTags(tags);
      setUser({ id, email: '', username: '' });
    });
  },
} satisfies CrashReports;

const asError = (error: unknown) => (error instanceof Error ? error : new Error(String(error)));

/** Shows `fallback` in place of its children once drawing them has failed, and reports the error. */
export class CrashBoundary extends Component<CrashBoundaryProps, { error: Error | null }> {
  override state = { error: null };

  static getDerivedStateFromError = (error: unknown) => ({ error: asError(error) });

  override componentDidCatch(error: unknown, { componentStack }: { componentStack?: string | null }) {
    use(({ captureException }) => captureException(error, { contexts: { react: { componentStack } } }));
    this.props.onError(asError(error), componentStack ?? '');
  }

  private resetError = () => this.setState({ error: null });

  override render() {
    const { children, fallback } = this.props;
    const { error } = this.state;
    return error ? fallback({ error, resetError: this.resetError }) : children;
  }
}

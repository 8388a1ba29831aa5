import type { Breadcrumb } from '@sentry/react-native';
import { Component } from 'react';

import { Logger } from '#/common/Logger';
import type { CrashBoundaryProps, CrashReports } from './types';

type Kit = typeof import('@sentry/react-native');

/** The vendor's kit is a third of the browser's bundle: only an app that has somewhere to report to reads it. */
let kit: Promise<Kit> | undefined;

/** What follows an address may be a token. */
const withoutQuery = (address?: string) => address?.replace(/[?#].*/s, '');

/**
 * The iPhone's own part notes calls with their queries, and asks nobody before it reports. Its types don't name this
 * option.
 */
const withoutCalls = { enableNetworkBreadcrumbs: false };

/** The calls and pages that led to an error. Phones name the query of a call once more, on its own. */
function withoutQueries(step: Breadcrumb): Breadcrumb {
  const { 'http.query': _query, 'http.fragment': _fragment, ...data } = step.data ?? {};
  for (const name of ['url', 'from', 'to']) if (name in data) data[name] = withoutQuery(String(data[name]));
  return { ...step, data };
}

const use = (work: (kit: Kit) => void) => void kit?.then(work).catch(Logger.log);

export const crashReports = {
  start({ address, sections }) {
    if (!address) return;
    kit = import('@sentry/react-native');
    use(({ init }) =>
      init({
        dsn: address,
        ...withoutCalls,
        beforeBreadcrumb: withoutQueries,
        beforeSend: ({ request, ...event }) => {
          const { Referer: _pageBefore, ...headers } = request?.headers ?? {};
          return {
            ...event,
            breadcrumbs: event.breadcrumbs?.map(withoutQueries),
            request: request && { ...request, headers, url: withoutQuery(request.url) },
            contexts: { ...event.contexts, ...sections() },
          };
        },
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

type Reports = Record<'reportError' | 'reportFatalError', (error: unknown) => void>;

/**
 * After an error outside of drawing, such as in the answer to a press, an iPhone would close the app, and Android leave an
 * empty page. From now on it is only reported, and the app goes on, as in a browser. This changes how errors are told, not who
 * handles them: the crash reports may take that over sooner or later. In development nothing ends, and React Native shows them.
 */
export function outliveErrors() {
  if (__DEV__ || typeof ErrorUtils === 'undefined') return;
  const reports = ErrorUtils as typeof ErrorUtils & Reports;
  reports.reportFatalError = reports.reportError;
}

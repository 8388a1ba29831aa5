import { createRequire } from 'node:module';
import { expect, test, vi } from 'vitest';

import { outliveErrors } from './outliveErrors';

const require = createRequire(import.meta.url);

/** React Native's own part, to which a phone gives each error that nobody has caught. */
function startErrorUtils() {
  const { code } = require('@babel/core').transformFileSync(
    require.resolve('@react-native/js-polyfills/error-guard'),
    { plugins: ['@babel/plugin-transform-flow-strip-types'] },
  );
  const phone = { ErrorUtils: {} as typeof ErrorUtils & { reportFatalError(error: unknown): void } };
  new Function('global', code)(phone);
  return phone.ErrorUtils;
}

test('crash reports that start later, too, hear of an error as one that the app outlives', () => {
  const errorUtils = startErrorUtils();
  vi.stubGlobal('ErrorUtils', errorUtils);
  vi.stubGlobal('__DEV__', false);
  outliveErrors();
  const report = vi.fn();
  errorUtils.setGlobalHandler(report);
  const error = new Error('broken');
  errorUtils.reportFatalError(error);
  expect(report).toHaveBeenCalledExactlyOnceWith(error, false);
});

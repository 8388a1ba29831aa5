import { execFile } from 'node:child_process';
import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';

const expo = (...parameters) =>
  promisify(execFile)('npx', ['expo', ...parameters], {
    env: { ...process.env, NODE_ENV: 'production', CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });

/** What the app's page runs at once. Other scripts are fetched when they are needed. */
const SCRIPTS = /<script src="([^"]+)"[^>]*><\/script>/g;

/**
 * Builds the app into a folder, and beside it, each as one script: the blank app, and the work on the app's store.
 * Tells the sizes in MB, each beside that of the blank app.
 */
export async function buildApps(folder) {
  await expo('export', '--platform', 'web', '--platform', 'android', '--output-dir', folder);
  const bundle = (entry, platform, file, ...others) =>
    expo(
      ...['export:embed', '--entry-file', `bench/${entry}.ts`, '--platform', platform, '--dev', 'false'],
      ...['--bundle-output', join(folder, file), ...others],
    );
  await bundle('blank', 'web', 'blank.js');
  await bundle('work', 'web', 'work.js');
  await bundle('blank', 'android', 'blank.hbc', '--bytecode');

  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const android = '_expo/static/js/android';
  const inMB = (paths) => paths.reduce((sum, path) => sum + statSync(join(folder, path)).size, 0) / 2 ** 20;
  return {
    scripts: [inMB([...page.matchAll(SCRIPTS)].map(([, path]) => path)), inMB(['blank.js'])],
    android: [
      inMB(readdirSync(join(folder, android)).map((name) => join(android, name))),
      inMB(['blank.hbc']),
    ],
  };
}

/**
 * Writes a page beside the app's own that differs from it in a script that runs first, and maybe in the bundle that
 * stands for the app's scripts.
 */
export function writePage(folder, name, first, bundle) {
  const index = readFileSync(join(folder, 'index.html'), 'utf8');
  const page = index.replace('<head>', () => `<head><script>${first}</script>`);
  const scripts = bundle ? `<script src="/${bundle}" defer></script></body>` : '</body>';
  writeFileSync(
    join(folder, `${name}.html`),
    bundle === undefined ? page : page.replaceAll(SCRIPTS, '').replace('</body>', scripts),
  );
}

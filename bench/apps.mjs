import { execFile } from 'node:child_process';
import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { promisify } from 'node:util';

const expo = (...parameters) =>
  promisify(execFile)('npx', ['expo', ...parameters], {
    env: { ...process.env, NODE_ENV: 'production', CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });

/** Builds the app into a folder, and beside it, each as one script: the blank app, and the work on the app's store. */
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

  const android = '_expo/static/js/android';
  const [androidBundle] = readdirSync(join(folder, android));
  const [, mainScript] = /src="([^"]+\.js)"/.exec(readFileSync(join(folder, 'index.html'), 'utf8'));
  const sizeOf = (...path) => statSync(join(folder, ...path)).size;
  return {
    android: [sizeOf(android, androidBundle), sizeOf('blank.hbc')],
    script: [sizeOf(mainScript), sizeOf('blank.js')],
  };
}

/**
 * Writes pages that stand beside the app's own and differ from it in a script that runs first, and maybe in the
 * bundle.
 */
export function createPages(folder) {
  const index = readFileSync(join(folder, 'index.html'), 'utf8');
  return (name, prelude, bundle) => {
    const page = index.replace('<head>', () => `<head><script>${prelude}</script>`);
    writeFileSync(
      join(folder, `${name}.html`),
      bundle ? page.replace(/src="[^"]+\.js"/, `src="/${bundle}"`) : page,
    );
  };
}

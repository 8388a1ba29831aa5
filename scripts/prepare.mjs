// Makes a fresh clone ready: `node scripts/prepare.mjs` installs the packages,
// `node scripts/prepare.mjs browser` also a browser for the tests. Quick when there is nothing to do.
import { execSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';

import { findBrowser } from './browser.mjs';

const json = (file) => JSON.parse(readFileSync(file, 'utf8'));
const run = (command) => {
  console.log(`> ${command}`);
  execSync(command, { stdio: 'inherit' });
};

/** Whether the last install was finished and every package is there in the version that the lock names. */
function installed() {
  try {
    json('node_modules/.package-lock.json');
    return Object.entries(json('package-lock.json').packages).every(
      ([path, { version, optional }]) =>
        path === '' || optional || json(`${path}/package.json`).version === version,
    );
  } catch {
    return false;
  }
}

/** Mends the packages' own sources as `patches/` says. What is mended already stays as it is. */
const patch = 'node node_modules/patch-package --error-on-fail';
const patches = readdirSync('patches')
  .map((name) => readFileSync(`patches/${name}`, 'utf8'))
  .join('');
/** The patches that the installed packages have: only a new install takes an earlier one back. */
const applied = 'node_modules/.patches';

function patched() {
  try {
    execSync(patch, { stdio: 'ignore' });
    return !existsSync(applied) || readFileSync(applied, 'utf8') === patches;
  } catch {
    return false;
  }
}

if (!installed() || !patched()) {
  run('npm ci --ignore-scripts');
  run(patch);
}
// Only once: another start that runs beside this one may be reading it.
if (!existsSync(applied)) writeFileSync(applied, patches);

/** Whether there is a font for this; without one Chinese is a row of boxes, and emoji are black and white. */
function hasFont(pattern) {
  try {
    return execSync(`fc-list ${pattern} family`, { encoding: 'utf8' }) !== '';
  } catch {
    return false;
  }
}

if (process.argv.includes('browser')) {
  const missing = [
    ...(findBrowser() ? [] : ['chromium']),
    ...(process.platform !== 'linux' || hasFont(':lang=zh') ? [] : ['fonts-noto-cjk', 'fontconfig']),
  ];
  if (missing.length > 0) {
    if (process.platform !== 'linux')
      throw new Error('Install Chrome or Chromium, or set CHROMIUM to its path.');
    // Nobody waits for the colours of emoji alone.
    if (!hasFont(':lang=und-zsye')) missing.push('fonts-noto-color-emoji');
    const sudo = process.getuid?.() === 0 ? '' : 'sudo ';
    run(`${sudo}apt-get update`);
    run(`${sudo}apt-get install -y --no-install-recommends ${missing.join(' ')}`);
  }
}

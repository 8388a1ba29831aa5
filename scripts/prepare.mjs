// Makes a fresh clone ready: `node scripts/prepare.mjs` installs the packages,
// `node scripts/prepare.mjs browser` also a browser for the tests. Quick when there is nothing to do.
import { execSync } from 'node:child_process';
import { readFileSync } from 'node:fs';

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

if (!installed()) run('npm ci --ignore-scripts');

/** Whether a font can draw Chinese; without one every Chinese text is a row of boxes. */
function drawsChinese() {
  try {
    return execSync('fc-list :lang=zh family', { encoding: 'utf8' }) !== '';
  } catch {
    return false;
  }
}

if (process.argv.includes('browser')) {
  const missing = [
    ...(findBrowser() ? [] : ['chromium']),
    ...(process.platform !== 'linux' || drawsChinese() ? [] : ['fonts-noto-cjk', 'fontconfig']),
  ];
  if (missing.length > 0) {
    if (process.platform !== 'linux')
      throw new Error('Install Chrome or Chromium, or set CHROMIUM to its path.');
    const sudo = process.getuid?.() === 0 ? '' : 'sudo ';
    run(`${sudo}apt-get update`);
    run(`${sudo}apt-get install -y --no-install-recommends ${missing.join(' ')}`);
  }
}

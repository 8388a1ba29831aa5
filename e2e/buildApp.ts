import { execFileSync } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';

/** Builds the app for the browser once; each journey serves it from a school of its own. */
export default function setup(project: TestProject) {
  const app = process.env.BUILT_APP ?? mkdtempSync(join(tmpdir(), 'app-'));
  if (!process.env.BUILT_APP)
    execFileSync('npx', ['expo', 'export', '--platform', 'web', '--output-dir', app], {
      env: {
        ...process.env,
        NODE_ENV: 'production',
        CI: '1',
        EXPO_OFFLINE: '1',
        EXPO_NO_TELEMETRY: '1',
        EXPO_PUBLIC_SANDBOX: '1',
      },
      stdio: ['ignore', 'ignore', 'inherit'],
    });
  project.provide('app', app);
  return () => {
    if (!process.env.BUILT_APP) rmSync(app, { recursive: true });
  };
}

declare module 'vitest' {
  interface ProvidedContext {
    app: string;
  }
}

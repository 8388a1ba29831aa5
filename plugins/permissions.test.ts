import { execFileSync } from 'node:child_process';
import { expect, test } from 'vitest';

test('iPhones say in Chinese, too, why they ask for a permission', () => {
  const text = execFileSync('npx', ['expo', 'config', '--type', 'introspect', '--json'], {
    encoding: 'utf8',
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });
  const { locales, _internal: built } = JSON.parse(text);
  const asked = Object.keys(built.modResults.ios.infoPlist).filter((key) => key.endsWith('UsageDescription'));
  expect(asked).toContain('NSMicrophoneUsageDescription');
  expect(Object.keys(locales['zh-Hans'].ios).sort()).toEqual(asked.sort());
});

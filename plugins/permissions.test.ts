import { execFileSync } from 'node:child_process';
import { expect, test } from 'vitest';

test.each([
  ['without Facebook', '', false],
  ['with Facebook', '1234', true],
])('iPhones say in Chinese, too, why an app %s asks for a permission', (_, FACEBOOK_APP_ID, mayTrack) => {
  const text = execFileSync('npx', ['expo', 'config', '--type', 'introspect', '--json'], {
    encoding: 'utf8',
    env: { ...process.env, FACEBOOK_APP_ID, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1' },
  });
  const { locales, _internal: built } = JSON.parse(text);
  const asked = Object.keys(built.modResults.ios.infoPlist).filter((key) => key.endsWith('UsageDescription'));
  expect(asked).toContain('NSMicrophoneUsageDescription');
  expect(asked.includes('NSUserTrackingUsageDescription')).toBe(mayTrack);
  expect(Object.keys(locales['zh-Hans'].ios).sort()).toEqual(asked.sort());
});

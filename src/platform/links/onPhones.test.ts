import { expect, test, vi } from 'vitest';

const phone = vi.hoisted(() => ({ url: 'yesterday', hasReplaced: false }));
vi.mock('react-native', () => ({ Linking: { getInitialURL: async () => phone.url } }));
vi.mock('#/platform/updates', () => ({ updates: { hasReplaced: () => phone.hasReplaced } }));

/** Gives what the app's start asks for. */
async function start() {
  vi.resetModules();
  return (await import('./index.native')).links.initialUrl;
}

test('a new version that begins within the running app doesn’t follow the link that once started that', async () => {
  expect(await (await start())()).toBe('yesterday');
  phone.hasReplaced = true;
  const initialUrl = await start();
  expect(await initialUrl()).toBeNull();
  // Android may close the app's window, and open it anew by another link.
  phone.url = 'today';
  expect(await initialUrl()).toBe('today');
});

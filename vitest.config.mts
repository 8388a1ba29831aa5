import { readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { configDefaults, defineConfig, type TestProjectInlineConfiguration } from 'vitest/config';
import { BaseSequencer } from 'vitest/node';

import { phoneAliases, phoneFiles } from './test/phone/project.mts';

// The unit tests run the browser's side of the app: react-native-web and each package's own `.web` files.
// Packages for phones ship sources that Node can't load, so they are bundled once into node_modules/.vite.
const resolve = {
  extensions: ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'],
  mainFields: ['browser', 'module', 'main'],
};
// Left out: what only `.native` files import, and what Node loads as it is.
const notBundled = [
  /^(react-native|@expo\/metro-runtime|fflate)$/,
  /^expo-(localization|secure-store|sqlite|tracking-transparency|updates|native-wechat)$/,
  /^(jcore-react-native|jpush-react-native|onesignal-expo-plugin)$/,
  /^react-native-(agora|fbsdk-next|onesignal|webview|zip-archive)$/,
  /^@react-native-(community\/datetimepicker|google-signin\/google-signin)$/,
];
const { dependencies } = JSON.parse(readFileSync('package.json', 'utf8'));
const bundled = Object.keys(dependencies).filter((name) => !notBundled.some((left) => left.test(name)));

/** In tests every font counts as loaded, and none is read. */
const fontsAtHand = {
  name: 'fonts-at-hand',
  resolveId: (id: string) => (id === 'expo-font' || id.endsWith('.ttf') ? '\0font' : null),
  load: (id: string) =>
    id === '\0font' ? 'export const isLoaded = () => true; export default "data:,"' : null,
};

/** In tests a language's texts are one module: each test file, and each start of the app in one, loads them anew. */
const joinedTexts = {
  name: 'joined-texts',
  enforce: 'pre' as const,
  transform(code: string, id: string) {
    if (!/\/translations\/\w+\/tables\.ts$/.test(id)) return null;
    const read = (_import: string, name: string, file: string) =>
      `const ${name} = ${readFileSync(join(dirname(id), file), 'utf8')};`;
    return { code: code.replace(/^import (\w+) from '(.+\.json)';/gm, read), map: null };
  },
};

/** The unit tests in the browser's form of the app, or in that of a phone, above stand-ins for its native side. */
const unitTests = (name: string, phone?: 'android' | 'ios'): TestProjectInlineConfiguration => ({
  plugins: [joinedTexts],
  resolve: {
    ...resolve,
    // Last those for phones that have none for browsers beside them.
    extensions: [...resolve.extensions, '.native.ts'],
    alias: [
      ...(phone ? phoneAliases : [{ find: /^react-native$/, replacement: 'react-native-web' }]),
      { find: /^#\//, replacement: `${import.meta.dirname}/src/` },
      // As text, as in the app.
      {
        find: /^(hanzi-writer\/.*\.min\.js)$/,
        replacement: `${import.meta.dirname}/node_modules/$1?raw`,
      },
    ],
  },
  define: { __DEV__: 'true', 'process.env.EXPO_OS': '"web"' },
  test: {
    name,
    include: ['{src,sandbox,plugins}/**/*.test.{ts,tsx}'],
    environment: 'jsdom',
    // Google's kit on iPhones needs the app's identifier.
    env: phone && { PHONE: phone, EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID: 'app' },
    setupFiles: [...(phone ? ['test/phone/setup.ts'] : []), 'test/setup.ts'],
    // A first test also waits for its modules, which may take long on a busy computer.
    testTimeout: 20_000,
    expect: { poll: { timeout: 10_000 } },
    // From version 25 on Node has a `localStorage` of its own, which hides the browser's and holds nothing.
    execArgv: Number.parseInt(process.versions.node, 10) >= 25 ? ['--no-experimental-webstorage'] : [],
    // One process runs many files, for speed; test/setup.ts gives each of them fresh modules of ours.
    isolate: false,
    // The app's timers and the date. The stand-in for the browser's database needs the others.
    fakeTimers: { toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] },
    deps: {
      optimizer: {
        client: {
          enabled: true,
          include: [
            ...bundled,
            ...(phone ? ['expo-secure-store'] : []),
            ...['createIconSet', 'FontAwesome', 'FontAwesome5', 'Ionicons', 'MaterialIcons'].map(
              (set) => `@expo/vector-icons/${set}`,
            ),
            'react/jsx-runtime',
            'react/jsx-dev-runtime',
            'react-dom/client',
            '@testing-library/react',
          ],
          rolldownOptions: {
            resolve,
            shimMissingExports: true,
            moduleTypes: { '.js': 'jsx' },
            plugins: phone ? [fontsAtHand, phoneFiles] : [fontsAtHand],
          },
        },
      },
    },
  },
});

/** One test takes as long as hundreds of others: those run beside it, in all projects. */
class LongestFirst extends BaseSequencer {
  override async sort(files: Parameters<BaseSequencer['sort']>[0]) {
    const isShort = ({ moduleId }: (typeof files)[0]) => !moduleId.endsWith('/everyExercise.test.tsx');
    const sorted = await super.sort(files);
    return sorted.sort((a, b) => Number(isShort(a)) - Number(isShort(b)));
  }
}

export default defineConfig({
  test: {
    // Joined, they no longer count as modules that a test depends on.
    forceRerunTriggers: [...configDefaults.forceRerunTriggers, '**/translations/**/*.json'],
    sequence: { sequencer: LongestFirst },
    projects: [
      unitTests('unit'),
      unitTests('android', 'android'),
      unitTests('ios', 'ios'),
      {
        test: {
          name: 'e2e',
          include: ['e2e/**/*.test.ts'],
          globalSetup: ['e2e/buildApp.ts'],
          testTimeout: 120_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});

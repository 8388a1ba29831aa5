import { existsSync } from 'node:fs';

/** The folders of `src/platform` whose files for phones run here. Of all others the browser's do. */
const FACILITIES = [
  'alert',
  'files',
  'formData',
  'google',
  'keyValueStore',
  'links',
  'oneTab',
  'player',
  'push',
  'recorder',
  'rtc',
  'secrets',
  'share',
  'system',
  'webView',
  'zip',
];

/** Packages whose own code for phones runs here, above the native modules of `phone.ts`. */
const PACKAGES = /\/node_modules\/expo-(audio|file-system|secure-store)\//;

/** Packages that stand-ins replace as a whole. */
const REPLACED = {
  'react-native': 'reactNative',
  'expo-sqlite/kv-store': 'keyValueStore',
  'expo-video': 'video',
  'react-native-zip-archive': 'zip',
  'react-native-webview': 'webView',
  'react-native-agora': 'agora',
  'react-native-onesignal': 'oneSignal',
  'jpush-react-native': 'jpush',
  '@react-native-google-signin/google-signin': 'googleSignin',
};

export const phoneAliases = [
  {
    find: new RegExp(`^#/platform/(${FACILITIES.join('|')})$`),
    replacement: `${import.meta.dirname}/../../src/platform/$1/index.native`,
  },
  ...Object.entries(REPLACED).map(([name, file]) => ({
    find: new RegExp(`^${name}$`),
    replacement: `${import.meta.dirname}/packages/${file}`,
  })),
];

type Resolver = { resolve: (id: string, importer?: string) => Promise<{ id: string } | null> };

/** For the bundler of packages. It takes the browser's files; those for phones stand beside them. */
export const phoneFiles = {
  // With another name the bundle is made anew.
  name: `phone-files ${PACKAGES}`,
  async resolveId(this: Resolver, id: string, importer = '') {
    if (id === 'react-native') return this.resolve('react-native-web', importer);
    if (!id.startsWith('.') || !PACKAGES.test(importer)) return null;
    const found = await this.resolve(id, importer);
    const file = found?.id.replace(/\.web(?=\.\w+$)/, '');
    return file && existsSync(file) ? file : found;
  },
};

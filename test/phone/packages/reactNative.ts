import { Platform as browser, Linking as browserLinks } from 'react-native-web';

export * from 'react-native-web';

export const Platform = { ...browser, OS: process.env.PHONE };
export const Linking = { ...browserLinks, openSettings: async () => {} };

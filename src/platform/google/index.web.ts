import { standIn } from '#/platform/standIns';
import type { Google } from './types';

export const google = {
  configure: (_settings) => {},
  checkPlayServices: async () => standIn('google').checkPlayServices(),
  signIn: async () => standIn('google').signIn(),
} satisfies Google;
